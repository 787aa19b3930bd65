// Nodes that drive a window: they find its parts by name, change them, and listen to its buttons.
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/UI/Views/Access/UIAccessMonoComponent.h"
#include "foundation/Fields.h"
#include "game/strategies/graph/RuleNodes.h"
#include "game/strategies/graph/Strategy.h"

namespace Strategies {

// ---- parts of the running window, or of a connected access component --------------------------------

namespace {

using Access = UIAccessMonoComponent;

Access& AccessOf(Entity& self, const std::optional<Access*>& other) {
    return Require(other ? *other : self.GetOrAddComponent<UIAccessProviderComponent>().Get());
}

}   // namespace

static Actor* FindActor(Entity& self, std::optional<Access*> access, Setting<UIAccessIdentifier> part) {
    return AccessOf(self, access).GetActor(part->Id);
}
/// [Strategy, UI] Gives the child actor that a window registers under an identifier.
struct GetActorNode final : ValueNode<GetActorNode, FindActor, "AdditionalUIAcccess", "UIAccessIdentifier"> {};

static Access* FindAccess(Entity& self, std::optional<Access*> access, Setting<UIAccessIdentifier> part) {
    return AccessOf(self, access).GetUIAccess(part->Id);
}
/// [Strategy, UI] Gives a nested access component, in which other nodes can then look for parts.
struct GetUIAccessNode final : ValueNode<GetUIAccessNode, FindAccess, "AdditionalAccess", "UIAccessIdentifier"> {
    static constexpr std::string_view title = "GetUIAccess";
};

static Access* FindAccessById(Entity& self, std::optional<Access*> access, int part) {
    return AccessOf(self, access).GetUIAccess(part);
}
/// [Strategy, UI] Like GetUIAccessNode, but an input gives the identifier.
struct GetUIAccessNodeGeneric final : ValueNode<GetUIAccessNodeGeneric, FindAccessById, "AdditionalAccess", "ID"> {};

/// [Strategy, UI] Gives the scene object of the UI part found by the node that links to this one as its GameObject.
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

/// [Strategy, UI] Gives the button that a window registers under an identifier.
struct GetButtonNode final : NamedUIPartNode<GetButtonNode, Button, &Access::GetButton> {};

/// [Strategy, UI] Gives the image that a window registers under an identifier.
struct GetImage final : NamedUIPartNode<GetImage, Image, &Access::GetImage> {};

/// [Strategy, UI] Gives the text label that a window registers under an identifier.
struct GetTextMeshPro final : NamedUIPartNode<GetTextMeshPro, Text, &Access::GetTextMeshProUGUI> {};

/// [Strategy, UI] Gives the layout rectangle that a window registers under the id that an input gives.
struct GetRectTransform final : NodeOf<GetRectTransform, UIPartNode<RectTransform>> {
    static FieldTable Fields() { return FieldsWith<&GetRectTransform::GetAccessID>(); }
    RectTransform* Value(Entity& entity) const override {
        return AccessFor(entity).GetRectTransform(GetAccessID->Value(entity));
    }
    ValueInput<int> GetAccessID;
};

// ---- images and texts -------------------------------------------------------------------------------

/// [Strategy, UI] Gives how much of an image is filled, from 0 to 1.
struct GetImageFillAmount final
    : ValueNode<GetImageFillAmount, [](Image* image) { return Require(image).fillAmount; }, "Image"> {};

/// [Strategy, UI] Fills an image up to Progress, as for a progress bar.
struct SetImageFillAmountNode final
    : StepNode<SetImageFillAmountNode, [](Image* image, float progress) { Require(image).fillAmount = progress; },
               "Image", "Progress"> {
    static constexpr std::string_view title = "Set Image Fill Amount";
};

/// [Strategy, UI] Replaces the sprite that an image shows.
struct SetImageSprite final
    : StepNode<SetImageSprite, [](Image* image, Sprite* sprite) { Require(image).SetSprite(sprite); }, "Image",
               "Sprite"> {};

/// [Strategy, UI] Replaces the text that a label shows.
struct SetTextMeshPro final
    : StepNode<SetTextMeshPro, [](Text* label, std::string text) { Require(label).SetText(text); }, "TextMeshPro",
               "Text"> {};

// ---- windows ----------------------------------------------------------------------------------------

/// [Strategy, UI] Asks the world to show the window whose id an input gives.
struct ExecuteShowUICommandNode final
    : StepNode<ExecuteShowUICommandNode, [](Entity& self, int window) { self.World->Command(ShowUICommand{window}); },
               "UIViewType"> {
    static constexpr std::string_view title = " Execute ShowUICommand";
};

/// [Strategy, UI] Hides the connected window entity, or else the running one.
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

/// [Strategy, UI] Makes each later click on a button execute ReactionNode for the running entity.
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

/// [Strategy, UI] Makes each later click on a button run a strategy for the running entity.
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
