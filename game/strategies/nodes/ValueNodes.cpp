// Constants, and nodes that convert one type of value into another.
#include "engine/render/Sprite.h"
#include "foundation/Clock.h"
#include "foundation/FloatText.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/containers/Identifiers.h"
#include "game/strategies/graph/Filters.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

// ---- set by designers -------------------------------------------------------------------------------

/// [Strategy, VOSK, UniversalNodes] A float constant, 1 by default.
struct FloatNode final : ValueNode<FloatNode, [](Setting<float, 1.f> value) -> float { return value; }, "SetValue"> {};

/// [Strategy, VOSK, UniversalNodes] An int constant, 0 by default.
struct IntNode final : ValueNode<IntNode, [](Setting<int, 0> value) -> int { return value; }, "ValueInt"> {};

/// [Strategy, VOSK, UniversalNodes] A bool constant, false by default.
struct BoolNode final : ValueNode<BoolNode, [](Setting<bool, false> value) -> bool { return value; }, "SetValue"> {};

/// [Strategy, VOSK, UniversalNodes] A text constant, empty by default.
struct StringNode final
    : ValueNode<StringNode, [](Setting<std::string, nothing> value) -> std::string { return value; }, "Text"> {};

/// [Strategy, VOSK, UniversalNodes] A vector constant, zero by default.
struct Vector3Node final
    : ValueNode<Vector3Node, [](Setting<glm::vec3, nothing> value) -> glm::vec3 { return value; }, "Vector3"> {};

/// [Strategy, UI] A sprite asset, for SetImageSprite.
struct SpriteNode final
    : ValueNode<SpriteNode, [](Setting<AssetRef<Sprite>, nothing> sprite) { return sprite->get(); }, "Sprite"> {};

/// [Strategy, VOSK, UniversalNodes] Gives the id of an identifier of any kind, for inputs that take an id.
struct IdentifierNode final
    : ValueNode<IdentifierNode, [](Setting<IdentifierContainer> identifier) -> int { return identifier->Id; },
                "Identifier"> {};

/// [Strategy, VOSK, Time] Gives the scaled duration of the current frame in seconds.
struct GetDeltaTimeNode final : ValueNode<GetDeltaTimeNode, [](Entity&) { return foundation::Clock::DeltaTime(); }> {};

// ---- set by code ------------------------------------------------------------------------------------

struct GenericBoolProxy final : NodeOf<GenericBoolProxy, GenericProxyNode<bool>> {};
struct GenericFloatProxy final : NodeOf<GenericFloatProxy, GenericProxyNode<float>> {};
struct GenericIntProxy final : NodeOf<GenericIntProxy, GenericProxyNode<int>> {};

// ---- conversions ------------------------------------------------------------------------------------

/// [Strategy, VOSK, UniversalNodes] Lets an int feed a float input.
struct IntToFloat final : ValueNode<IntToFloat, [](int in) { return static_cast<float>(in); }, "In"> {};

/// [Strategy, VOSK, Text] Gives an int as decimal text.
struct IntToString final : ValueNode<IntToString, [](int in) { return std::to_string(in); }, "In"> {};

/// [Strategy, VOSK, Text] Gives the shortest text that reads back as the same float.
struct FloatToString final : ValueNode<FloatToString, foundation::ShortestText, "In"> {};

static std::string Combine(std::optional<std::string> a, std::optional<std::string> b) {
    return a.value_or("") + b.value_or("");
}
/// [Strategy, VOSK, Text] Gives A followed by B; an unconnected input counts as empty.
struct CombineString final : ValueNode<CombineString, Combine, "A", "B"> {};

static int IdOrZero(std::optional<CounterIdentifierContainer> identifier) { return identifier ? identifier->Id : 0; }
/// [Strategy, VOSK, Counters] Gives the id of a counter identifier, or 0 if none is connected.
struct CounterIdentifierToInt final : ValueNode<CounterIdentifierToInt, IdOrZero, "Identifier"> {};

/// [Strategy, VOSK, Actor] Gives an actor's entity, or none if there is no actor.
struct ActorToEntity final : NodeOf<ActorToEntity, ConvertNode<Actor*, Entity*>> {
    Entity* Value(Entity& entity) const override {
        const Actor* const actor = From->Value(entity);
        return actor ? actor->Entity() : nullptr;
    }
};

/// [Strategy, VOSK, Actor] Lets one actor feed two inputs in an editor.
struct SplitActorNode final : NodeOf<SplitActorNode, SplitGenericNode<Actor*>> {};

/// [Strategy, VOSK, UniversalNodes] Lets one entity feed two inputs in an editor.
struct SplitEntityNode final : NodeOf<SplitEntityNode, SplitGenericNode<Entity*>> {};

/// [Strategy, VOSK, UniversalNodes] Lets one filter feed two inputs in an editor.
struct SplitEntitiesFilterNode final : NodeOf<SplitEntitiesFilterNode, SplitGenericNode<EntitiesFilter*>> {};

/// [Strategy, VOSK, UniversalNodes] Lets one list of entities feed two inputs in an editor.
struct SplitVOSKListWithEntitiesNode final
    : NodeOf<SplitVOSKListWithEntitiesNode, SplitGenericNode<const EntityList*>> {};

}   // namespace Strategies
