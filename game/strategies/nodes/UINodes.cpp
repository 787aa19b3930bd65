// Nodes that drive a window: they find its parts by name, change them, and listen to its buttons.
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/UI/Views/UIAccessMonoComponent.h"
#include "foundation/Fields.h"
#include "game/strategies/graph/RuleNodes.h"
#include "game/strategies/graph/Strategy.h"

namespace Strategies {

// ---- parts: of the running window, or of what another node gives ------------------------------------

namespace {

using Access = UIAccessMonoComponent;

Access& AccessOf(Entity& self, const std::optional<Access*>& other) {
    return Require(other ? *other : self.GetOrAddComponent<UIAccessProviderComponent>().Get());
}

}   // namespace

static Actor* FindActor(Entity& self, std::optional<Access*> access, Setting<UIAccessIdentifier> part) {
    return AccessOf(self, access).GetActor(part->Id);
}
struct GetActorNode final : ValueNode<GetActorNode, FindActor, "AdditionalUIAcccess", "UIAccessIdentifier"> {};

static Access* FindAccess(Entity& self, std::optional<Access*> access, Setting<UIAccessIdentifier> part) {
    return AccessOf(self, access).GetUIAccess(part->Id);
}
struct GetUIAccessNode final : ValueNode<GetUIAccessNode, FindAccess, "AdditionalAccess", "UIAccessIdentifier"> {
    static constexpr std::string_view title = "GetUIAccess";
};

static Access* FindAccessById(Entity& self, std::optional<Access*> access, int part) {
    return AccessOf(self, access).GetUIAccess(part);
}
struct GetUIAccessNodeGeneric final : ValueNode<GetUIAccessNodeGeneric, FindAccessById, "AdditionalAccess", "ID"> {};

// Gives the scene object of the part that another node finds. That one names this one as its `GameObject`.
class GetGameObjectMetaNode final : public NodeOf<GetGameObjectMetaNode, GenericNode<SceneObject*>> {
public:
    SceneObject* Value(Entity& entity) const override {
        return GetComponentFromNode ? GetComponentFromNode(entity) : nullptr;
    }
    std::function<SceneObject*(Entity&)> GetComponentFromNode;
};

template <class Part> class UIPartNode : public GenericNode<Part*> {
public:
    static FieldTable Fields() {
        return foundation::TableOf<&UIPartNode::AdditionalProvider, &UIPartNode::GameObject>();
    }
    void Init() override {
        if (GameObject)
            GameObject->GetComponentFromNode = [this](Entity& entity) {
                Part* const part = this->Value(entity);
                return part ? &part->Object() : nullptr;
            };
    }

    OptionalValueInput<Access*> AdditionalProvider;
    NodeLink<GetGameObjectMetaNode> GameObject;

protected:
    Access& AccessFor(Entity& entity) const {
        return AccessOf(entity, AdditionalProvider ? std::optional(AdditionalProvider->Value(entity)) : std::nullopt);
    }
};

template <class Self, class Part, Part* (Access::*find)(std::int32_t) const>
class NamedUIPartNode : public NodeOf<Self, UIPartNode<Part>> {
public:
    static FieldTable Fields() { return Self::template FieldsWith<&NamedUIPartNode::AccessIdentifier>(); }
    Part* Value(Entity& entity) const override { return (this->AccessFor(entity).*find)(AccessIdentifier); }
    foundation::Needed<UIAccessIdentifier> AccessIdentifier;
};

struct GetButtonNode final : NamedUIPartNode<GetButtonNode, Button, &Access::GetButton> {};
struct GetImage final : NamedUIPartNode<GetImage, Image, &Access::GetImage> {};
struct GetTextMeshPro final : NamedUIPartNode<GetTextMeshPro, Text, &Access::GetTextMeshProUGUI> {};
struct GetRectTransform final : NodeOf<GetRectTransform, UIPartNode<RectTransform>> {
    static FieldTable Fields() { return FieldsWith<&GetRectTransform::GetAccessID>(); }
    RectTransform* Value(Entity& entity) const override {
        return AccessFor(entity).GetRectTransform(GetAccessID->Value(entity));
    }
    ValueInput<int> GetAccessID;
};

// ---- their looks ------------------------------------------------------------------------------------

struct GetImageFillAmount final
    : ValueNode<GetImageFillAmount, [](Image* image) { return Require(image).fillAmount; }, "Image"> {};
struct SetImageFillAmountNode final
    : StepNode<SetImageFillAmountNode, [](Image* image, float progress) { Require(image).fillAmount = progress; },
               "Image", "Progress"> {
    static constexpr std::string_view title = "Set Image Fill Amount";
};
struct SetImageSprite final
    : StepNode<SetImageSprite, [](Image* image, Sprite* sprite) { Require(image).SetSprite(sprite); }, "Image",
               "Sprite"> {};
struct SetTextMeshPro final
    : StepNode<SetTextMeshPro, [](Text* label, std::string text) { Require(label).SetText(text); }, "TextMeshPro",
               "Text"> {};

// ---- windows ----------------------------------------------------------------------------------------

struct ExecuteShowUICommandNode final
    : StepNode<ExecuteShowUICommandNode, [](Entity& self, int window) { self.World->Command(ShowUICommand{window}); },
               "UIViewType"> {
    static constexpr std::string_view title = " Execute ShowUICommand";
};
struct HideUINode final
    : StepNode<HideUINode, [](Entity& window) { window.Command(HideUICommand()); }, "AdditionalEntity"> {};

// ---- clicks: each run adds a reaction, which ends with the button -----------------------------------

namespace {

void ReactOnClick(Button& button, AliveEntity entity, const IDecisionNode& reaction) {
    button.clicked
        .Subscribe([entity, &reaction] {
            if (entity.IsAlive()) reaction.Execute(*entity.Entity);
        })
        .Forget();
}

}   // namespace

class ReactOnButtonByNode final : public NodeOf<ReactOnButtonByNode, InterDecision> {
public:
    static constexpr std::string_view title = "SetReactOnButtonByNode";
    static FieldTable Fields() {
        return FieldsWith<&ReactOnButtonByNode::Button, &ReactOnButtonByNode::ReactionNode>();
    }
    ValueInput<engine::Button*> Button;
    Output ReactionNode;

protected:
    void Run(Entity& entity) const override {
        ReactOnClick(Require(Button->Value(entity)), &entity, *ReactionNode);
        Next->Execute(entity);
    }
};

class ReactOnButtonByStrategy final : public NodeOf<ReactOnButtonByStrategy, InterDecision> {
public:
    using Self = ReactOnButtonByStrategy;
    static FieldTable Fields() { return FieldsWith<&Self::Button, &Self::StrategyOnClick>(); }
    void Init() override { StrategyOnClick->Init(); }
    ValueInput<engine::Button*> Button;
    foundation::Needed<AssetRef<BaseStrategy>> StrategyOnClick;

protected:
    void Run(Entity& entity) const override {
        ReactOnClick(Require(Button->Value(entity)), &entity, *StrategyOnClick);
        Next->Execute(entity);
    }
};

}   // namespace Strategies
