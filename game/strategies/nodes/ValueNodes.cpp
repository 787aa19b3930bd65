// Nodes that give a value that was set, or turn one kind of value into another.
#include "engine/render/Sprite.h"
#include "foundation/Clock.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/containers/Identifiers.h"
#include "game/strategies/graph/Filters.h"
#include "game/strategies/graph/RuleNodes.h"

#include <charconv>

namespace Strategies {

// ---- set by designers -------------------------------------------------------------------------------

struct FloatNode final : ValueNode<FloatNode, [](Setting<float, 1.f> value) -> float { return value; }, "SetValue"> {};
struct IntNode final : ValueNode<IntNode, [](Setting<int, 0> value) -> int { return value; }, "ValueInt"> {};
struct BoolNode final : ValueNode<BoolNode, [](Setting<bool, false> value) -> bool { return value; }, "SetValue"> {};
struct StringNode final
    : ValueNode<StringNode, [](Setting<std::string, nothing> value) -> std::string { return value; }, "Text"> {};
struct Vector3Node final
    : ValueNode<Vector3Node, [](Setting<glm::vec3, nothing> value) -> glm::vec3 { return value; }, "Vector3"> {};
struct SpriteNode final
    : ValueNode<SpriteNode, [](Setting<AssetRef<Sprite>, nothing> sprite) { return sprite->get(); }, "Sprite"> {};
struct IdentifierNode final
    : ValueNode<IdentifierNode, [](Setting<IdentifierContainer> identifier) -> int { return identifier->Id; },
                "Identifier"> {};

struct GetDeltaTimeNode final : ValueNode<GetDeltaTimeNode, [](Entity&) { return foundation::Clock::DeltaTime(); }> {};

// ---- set by code ------------------------------------------------------------------------------------

struct GenericBoolProxy final : NodeOf<GenericBoolProxy, GenericProxyNode<bool>> {};
struct GenericFloatProxy final : NodeOf<GenericFloatProxy, GenericProxyNode<float>> {};
struct GenericIntProxy final : NodeOf<GenericIntProxy, GenericProxyNode<int>> {};

// ---- turned into others -----------------------------------------------------------------------------

struct IntToFloat final : ValueNode<IntToFloat, [](int in) { return static_cast<float>(in); }, "In"> {};
struct IntToString final : ValueNode<IntToString, [](int in) { return std::to_string(in); }, "In"> {};

static std::string TextOf(float in) {
    char text[32];
    return {text, std::to_chars(text, std::end(text), in).ptr};
}
struct FloatToString final : ValueNode<FloatToString, TextOf, "In"> {};

static std::string Combine(std::optional<std::string> a, std::optional<std::string> b) {
    return a.value_or("") + b.value_or("");
}
struct CombineString final : ValueNode<CombineString, Combine, "A", "B"> {};

static int IdOf(std::optional<CounterIdentifierContainer> identifier) { return identifier ? identifier->Id : 0; }
struct CounterIdentifierToInt final : ValueNode<CounterIdentifierToInt, IdOf, "Identifier"> {};

struct ActorToEntity final
    : ValueNode<ActorToEntity, [](Actor* from) { return from ? from->Entity() : nullptr; }, "From"> {};

struct SplitActorNode final : NodeOf<SplitActorNode, SplitGenericNode<Actor*>> {};
struct SplitEntityNode final : NodeOf<SplitEntityNode, SplitGenericNode<Entity*>> {};
struct SplitEntitiesFilterNode final : NodeOf<SplitEntitiesFilterNode, SplitGenericNode<EntitiesFilter*>> {};
struct SplitVOSKListWithEntitiesNode final
    : NodeOf<SplitVOSKListWithEntitiesNode, SplitGenericNode<const EntityList*>> {};

}   // namespace Strategies
