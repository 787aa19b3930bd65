// Nodes that look for abilities, ask whether they may run, and run them.
#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Abilities/AbilityPredicateComponent.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

namespace {

// A graph names an ability by its container, or by an additional name that it answers to.
using ByContainer = Setting<AssetRef<EntityContainer>>;
using ByAdditionalID = Setting<AdditionalAbilityIdentifier>;
std::int32_t IndexOf(const AssetRef<EntityContainer>& ability) { return ability->ContainerIndex(); }
std::int32_t IndexOf(AdditionalAbilityIdentifier ability) { return ability; }

Entity* FindAbility(const Entity& unit, std::int32_t index) {
    const auto* const abilities = unit.GetComponent<AbilitiesHolderComponent>();
    return abilities ? abilities->IndexToAbility.Find(index) : nullptr;
}

// As the ability itself will ask, except that nothing is asked of a target that isn't connected.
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

struct CheckAbilityIsReady final
    : TestNode<CheckAbilityIsReady, IsReady<ByContainer>, "Target", "AbilityOwner", "AbilityIndex"> {
    static constexpr std::string_view title = "Check Ability Is Ready";
};
struct CheckAbilityIsReadyByAdditionaID final
    : TestNode<CheckAbilityIsReadyByAdditionaID, IsReady<ByAdditionalID>, "Target", "AbilityOwner", "AbilityIndex"> {
    static constexpr std::string_view title = "Check Ability Is Ready By AdditionaID";
};

struct GetAbilityNode final
    : ValueNode<GetAbilityNode, [](Entity& unit, ByContainer ability) { return FindAbility(unit, IndexOf(ability)); },
                "AdditionalEntity", "AbilityIndex"> {};
struct GetAbilityByAdditionalIDNode final
    : ValueNode<GetAbilityByAdditionalIDNode,
                [](Entity& unit, ByAdditionalID ability) { return FindAbility(unit, IndexOf(ability)); },
                "AdditionalEntity", "AbilityIndex"> {
    static constexpr std::string_view title = "Get Ability by additional ID";
};

// For graphs that run on an ability.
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
struct ExecuteAbilityByType final
    : StepNode<ExecuteAbilityByType, ExecuteByType, "TypeId", "Target", "Enable", "IgnorePredicates"> {
    static constexpr std::string_view title = "Execute Ability By Type";
};

static void ExecuteById(Entity& self, ByContainer ability, std::optional<Entity*> target,
                        Setting<bool, false> ignorePredicates) {
    self.Command(ExecuteAbilityByIDCommand{IndexOf(ability), target.value_or(nullptr), &self, true, ignorePredicates});
}
struct ExecuteAbilityByIDNode final
    : StepNode<ExecuteAbilityByIDNode, ExecuteById, "AbilityId", "Target", "IgnorePredicates"> {
    static constexpr std::string_view title = "Execute Ability By ID";
};

// These two switch the ability off unless `Enable` is set.
struct ExecuteAbilityOnEntity final : StepNode<ExecuteAbilityOnEntity, ExecuteOn<ByContainer>, "EntityWithAbility",
                                               "Target", "AbilityIndex", "Enable", "IgnorePredicates"> {};
struct ExecuteAbilityOnByAdditionalID final
    : StepNode<ExecuteAbilityOnByAdditionalID, ExecuteOn<ByAdditionalID>, "EntityWithAbility", "Target", "AbilityIndex",
               "Enable", "IgnorePredicates"> {};

// To an ability itself.
static void ExecuteIt(Entity* target, Entity* ability, Setting<bool, true> enabled,
                      Setting<bool, true> ignorePredicates) {
    Require(ability).Command(ExecuteAbilityCommand{target, ability, enabled, ignorePredicates});
}
struct ExecuteAbilityByCommandNode final
    : StepNode<ExecuteAbilityByCommandNode, ExecuteIt, "Target", "Owner", "Enabled", "IgnorePredicates"> {
    static constexpr std::string_view title = "ExecuteAbilityByCommand";
};

}   // namespace Strategies
