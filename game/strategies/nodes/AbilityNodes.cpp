// Nodes that look for abilities, ask whether they may run, and run them.
#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Abilities/AbilityPredicateComponent.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

namespace {

// A graph names an ability by its container, or by one of its additional identifiers.
using ByContainer = Setting<AssetRef<EntityContainer>>;
using ByAdditionalID = Setting<AdditionalAbilityIdentifier>;
std::int32_t IndexOf(const AssetRef<EntityContainer>& ability) { return ability->ContainerIndex(); }
std::int32_t IndexOf(AdditionalAbilityIdentifier ability) { return ability; }

Entity* FindAbility(const Entity& unit, std::int32_t index) {
    const auto* const abilities = unit.GetComponent<AbilitiesHolderComponent>();
    return abilities ? abilities->IndexToAbility.Find(index) : nullptr;
}

// Asks the predicates that the ability asks when it is executed. Target predicates are skipped without a target.
template <class Name>
bool IsReady(Entity& self, std::optional<Entity*> target, std::optional<Entity*> abilityOwner, Name name) {
    Entity& unit = abilityOwner && *abilityOwner ? **abilityOwner : self;
    Entity* const ability = FindAbility(unit, IndexOf(name));
    if (!ability) return false;
    const auto* const predicates = ability->GetComponent<AbilityPredicateComponent>();
    return !predicates || predicates->IsReady(&unit, target.value_or(nullptr), target.has_value());
}

template <class Name>
void ExecuteOn(Entity* unit, Entity* target, Name name, Setting<bool, false> enable,
               Setting<bool, false> ignorePredicates) {
    Require(unit).Command(ExecuteAbilityByIDCommand{IndexOf(name), target, unit, enable, ignorePredicates});
}

}   // namespace

/// [Strategy, Abilities] Branches on whether the ability of a container may be executed now.
struct CheckAbilityIsReady final
    : TestNode<CheckAbilityIsReady, IsReady<ByContainer>, "Target", "AbilityOwner", "AbilityIndex"> {
    static constexpr std::string_view title = "Check Ability Is Ready";
};

/// [Strategy, Abilities] Branches on whether the ability with an additional identifier may be executed now.
struct CheckAbilityIsReadyByAdditionaID final
    : TestNode<CheckAbilityIsReadyByAdditionaID, IsReady<ByAdditionalID>, "Target", "AbilityOwner", "AbilityIndex"> {
    static constexpr std::string_view title = "Check Ability Is Ready By AdditionaID";
};

/// [Strategy, Abilities] Gives the entity's ability that was made from a container, or none.
struct GetAbilityNode final
    : ValueNode<GetAbilityNode, [](Entity& unit, ByContainer ability) { return FindAbility(unit, IndexOf(ability)); },
                "AdditionalEntity", "AbilityIndex"> {};

/// [Strategy, Abilities] Gives the entity's ability that has an additional identifier, or none.
struct GetAbilityByAdditionalIDNode final
    : ValueNode<GetAbilityByAdditionalIDNode,
                [](Entity& unit, ByAdditionalID ability) { return FindAbility(unit, IndexOf(ability)); },
                "AdditionalEntity", "AbilityIndex"> {
    static constexpr std::string_view title = "Get Ability by additional ID";
};

/// [Strategy, Abilities] In a graph that runs on an ability, gives the unit that owns the ability.
struct GetAbilityOwnerNode final : ValueNode<GetAbilityOwnerNode, [](Entity& self) {
    return ComponentOf<AbilityOwnerComponent>(self).AbilityOwner.Get();
}> {
    static constexpr std::string_view title = "GetAbilityOwner";
};

// ---- run --------------------------------------------------------------------------------------------

static void ExecuteByType(Entity& self, int type, std::optional<Entity*> target, Setting<bool, true> enable,
                          Setting<bool, false> ignorePredicates) {
    self.Command(ExecuteAbilityByTypeCommand{type, target.value_or(nullptr), &self, enable, ignorePredicates});
}
/// [Strategy, Abilities, Weapon] Switches the running entity's ability of a type on or off. Weapons fire through this
/// node.
struct ExecuteAbilityByType final
    : StepNode<ExecuteAbilityByType, ExecuteByType, "TypeId", "Target", "Enable", "IgnorePredicates"> {
    static constexpr std::string_view title = "Execute Ability By Type";
};

static void ExecuteById(Entity& self, ByContainer ability, std::optional<Entity*> target,
                        Setting<bool, false> ignorePredicates) {
    self.Command(ExecuteAbilityByIDCommand{IndexOf(ability), target.value_or(nullptr), &self, true, ignorePredicates});
}
/// [Strategy, Abilities] Executes the running entity's ability that was made from a container.
struct ExecuteAbilityByIDNode final
    : StepNode<ExecuteAbilityByIDNode, ExecuteById, "AbilityId", "Target", "IgnorePredicates"> {
    static constexpr std::string_view title = "Execute Ability By ID";
};

/// [Strategy, Abilities] Switches another entity's ability, named by container, on if Enable is set and else off.
struct ExecuteAbilityOnEntity final : StepNode<ExecuteAbilityOnEntity, ExecuteOn<ByContainer>, "EntityWithAbility",
                                               "Target", "AbilityIndex", "Enable", "IgnorePredicates"> {};

/// [Strategy, Abilities] Like ExecuteAbilityOnEntity, but names the ability by an additional identifier.
struct ExecuteAbilityOnByAdditionalID final
    : StepNode<ExecuteAbilityOnByAdditionalID, ExecuteOn<ByAdditionalID>, "EntityWithAbility", "Target", "AbilityIndex",
               "Enable", "IgnorePredicates"> {};

static void ExecuteDirectly(Entity* target, Entity* ability, Setting<bool, true> enabled,
                            Setting<bool, true> ignorePredicates) {
    Require(ability).Command(ExecuteAbilityCommand{target, ability, enabled, ignorePredicates});
}
/// [Strategy, Abilities] Sends ExecuteAbilityCommand straight to the ability entity that Owner gives.
struct ExecuteAbilityByCommandNode final
    : StepNode<ExecuteAbilityByCommandNode, ExecuteDirectly, "Target", "Owner", "Enabled", "IgnorePredicates"> {
    static constexpr std::string_view title = "ExecuteAbilityByCommand";
};

}   // namespace Strategies
