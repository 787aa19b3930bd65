// Nodes that read one field of one component: of the connected entity, or else of the running one.
#include "Scripts/Commands/Movement.h"
#include "Scripts/Components/Abilities/AbilitiesByTypeHolderComponent.h"
#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "Scripts/Components/Input/TouchComponents.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/engine-binding/components/PhysicsComponents.h"
#include "framework/engine-binding/components/Views/TargetComponents.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

namespace {

template <class> struct OwnerOf;
// T may be a function type too, so getters match as well as data members. Component is the class
// that declares the member: for one inherited from a base, Type is the base, and Get would look up
// that instead of the derived component.
template <class T, class Component> struct OwnerOf<T Component::*> {
    using Type = Component;
};

template <auto member> auto Get(Entity& entity) {   // a data member, or the result of a getter
    // std::invoke reads a data member or calls a getter with the same syntax. The plain auto
    // return type drops references, so callers get a copy and cannot change the component through
    // it.
    return std::invoke(member, ComponentOf<typename OwnerOf<decltype(member)>::Type>(entity));
}
// Takes the component type itself, so it also works where Value is declared in a base class, which
// OwnerOf would name instead.
template <class Counter> float ValueOf(Entity& entity) { return ComponentOf<Counter>(entity).Value(); }

// The linked entity, even if it has ended; null once its slot has been given to another entity.
template <auto member> Entity* EntityOf(Entity& entity) {
    const AliveEntity link = Get<member>(entity);
    // The pointer leads to a living entity, yet the link says its own entity is gone: the slot has
    // a new occupant. If both tests fail, the linked entity has merely ended and its pointer is
    // still returned.
    const bool isSlotReused = Core::IsAlive(link.Entity) && !link.IsAlive();
    return isSlotReused ? nullptr : link.Entity;
}

}   // namespace

// The strings name the node's ports in the order of the function's parameters, so AdditionalEntity
// supplies the entity that ValueOf reads.
struct AttackRangeComponentGetValue final
    : ValueNode<AttackRangeComponentGetValue, ValueOf<AttackRangeComponent>, "AdditionalEntity"> {};
struct MoveSpeedComponentGetValue final
    : ValueNode<MoveSpeedComponentGetValue, ValueOf<MoveSpeedComponent>, "AdditionalEntity"> {};
struct MoveDirectionComponentGetDirection final
    : ValueNode<MoveDirectionComponentGetDirection, Get<&MoveDirectionComponent::Direction>, "AdditionalEntity"> {};
struct RotationAngleLimitsComponentGetAngleLimits final
    : ValueNode<RotationAngleLimitsComponentGetAngleLimits, Get<&RotationAngleLimitsComponent::AngleLimits>,
                "AdditionalEntity"> {};
// Uses Get rather than EntityOf, so the target is passed on as the component gives it, without the
// test for a reused slot.
struct TargetProviderComponentGetTarget final
    : ValueNode<TargetProviderComponentGetTarget, Get<&TargetProviderComponent::Target>, "AdditionalEntity"> {};
// The barrier may already have ended when it comes out here, so a consumer that needs a living one
// must check.
struct StopedByBarrierTagComponentGetBarrier final
    : ValueNode<StopedByBarrierTagComponentGetBarrier, EntityOf<&StopedByBarrierTagComponent::Barrier>,
                "AdditionalEntity"> {};
struct StoppedByEnemyTagComponentGetEnemy final
    : ValueNode<StoppedByEnemyTagComponentGetEnemy, EntityOf<&StoppedByEnemyTagComponent::Enemy>, "AdditionalEntity"> {
};

struct Rigidbody2DProviderComponentGetGet final
    : ValueNode<Rigidbody2DProviderComponentGetGet,
                [](Entity& entity) { return ComponentOf<Rigidbody2DProviderComponent>(entity).Get(); },
                "AdditionalEntity"> {};
// The second port feeds type, the key into the holder's map; the result of Find is passed on
// unchecked.
struct GetAbilityByTypeFromAbilitiesByTypeHolderComponent final
    : ValueNode<GetAbilityByTypeFromAbilitiesByTypeHolderComponent,
                [](Entity& entity, int type) {
                    return ComponentOf<AbilitiesByTypeHolderComponent>(entity).TypeIndexToAbility.Find(type);
                },
                "AdditionalEntity", "TypeId"> {
    static constexpr std::string_view title = "Get ability by type from AbilitiesByTypeHolderComponent";
};

struct PlayerTouchPositionComponentGetTouchPosition final   // always reads the default world
    : ValueNode<PlayerTouchPositionComponentGetTouchPosition,
                [](Entity&) { return SingleOf<PlayerTouchPositionComponent>().TouchPosition; }> {
    static constexpr std::string_view title = "Get TouchPosition from PlayerTouchPositionComponent";
};
// A missing command reads as false, the same as a command whose Move is false, so a graph cannot
// tell the two apart by this node.
struct SetMoveCommandGetMove final
    : ValueNode<SetMoveCommandGetMove, [](std::optional<SetMoveCommand> command) { return command && command->Move; },
                "Command"> {};

}   // namespace Strategies
