// Conditions for designers.
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Economy/CostComponents.h"
#include "Scripts/Components/Economy/ResourceComponents.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Services/InterstitialInfoComponent.h"
#include "Scripts/Components/Services/PlayTimeInfoComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Tutorial/PlayerTutorialProgressComponent.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "foundation/Fields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/components/TimersHolderComponent.h"
#include "framework/engine-binding/containers/BluePrints.h"
#include "game/strategies/graph/Filters.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Predicates {

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Components;
using foundation::FieldTable;

// ---- of the player and the game: a component of the default world, and a value that designers may have to set

template <class Self, auto rule, class Signature = Strategies::Signature<rule>> struct WorldPredicate;

// Chosen when the rule takes only the component. The primary template above has no definition, so
// a rule whose signature fits neither specialization does not compile. The null test comes first
// because the rule receives a reference; without the component the result is false and the rule is
// not called.
template <class Self, auto rule, class Component>
struct WorldPredicate<Self, rule, bool(const Component&)> : PredicateOf<Self> {
    bool IsReady(Entity*, Entity*) const override {
        const auto* const component = EntityManager::GetSingleComponent<Component>();
        return component && rule(*component);
    }
};

// Chosen when the rule takes a second parameter, whose type T also becomes the type of the field.
// A rule of (const Time&, float) thus gives a float value, and one of (const PlayerGoldComponent&,
// int) an int.
template <class Self, auto rule, class Component, class T>
struct WorldPredicate<Self, rule, bool(const Component&, T)> : PredicateOf<Self> {
    static FieldTable Fields() { return foundation::TableOf<&WorldPredicate::value>(); }
    bool IsReady(Entity*, Entity*) const override {
        const auto* const component = EntityManager::GetSingleComponent<Component>();
        return component && rule(*component, value);
    }
    // Starts value-initialized, so a numeric threshold is 0 until it is set.
    T value{};
};

using Time = PlayTimeInfoComponent;
// The comparison is strict: with value 60, a play time of exactly 60 is not ready yet.
struct PlayTimeMoreThenPredicate final
    : WorldPredicate<PlayTimeMoreThenPredicate, [](const Time& time, float value) { return time.PlayTime() > value; }> {
};
struct CurrentSessionTimeMoreThenPredicate final
    : WorldPredicate<CurrentSessionTimeMoreThenPredicate,
                     [](const Time& time, float value) { return time.CurrentSessionTime > value; }> {};

// Strict as well: with value 3, the predicate becomes ready when the count reaches 4.
struct InterAdsShownMoreThenPredicate final
    : WorldPredicate<InterAdsShownMoreThenPredicate,
                     [](const InterstitialInfoComponent& ads, int value) { return ads.InterAdsShowed > value; }> {};

// Here the threshold itself is enough: with value 5, an energy of 5 is ready and 4 is not. The
// amount comes from the field, unlike in PlayerHasEnoughEnergyPredicate, which reads it from the
// target.
struct PlayerHasEnoughEnergyValuePredicate final
    : WorldPredicate<PlayerHasEnoughEnergyValuePredicate,
                     [](const PlayerEnergyComponent& energy, int value) { return energy.Value() >= value; }> {};
struct PlayerHasEnoughGoldValuePredicate final
    : WorldPredicate<PlayerHasEnoughGoldValuePredicate,
                     [](const PlayerGoldComponent& gold, int value) { return gold.Value() >= value; }> {};

// The world's single TowerTagComponent only leads to the tower entity through its Owner; the
// blocks are counted in that entity's TowerBlocksHolderComponent. A tower without this holder is
// not ready, even for value 0.
struct TowerHasBlocksValuePredicate final
    : WorldPredicate<TowerHasBlocksValuePredicate, [](const TowerTagComponent& tower, int value) {
        const auto* const holder = tower.Owner->GetComponent<TowerBlocksHolderComponent>();
        // The cast keeps the comparison signed. Without it a value of -1 would turn into a huge
        // unsigned number, and no tower would have enough blocks.
        return holder && static_cast<int>(holder->Blocks.size()) >= value;
    }> {};

using Progress = PlayerTutorialProgressComponent;
// This and the next five rules take no value, so they use the first specialization and each return
// one flag of the progress component. A missing component reads the same as a flag that is not
// set.
struct IsBoughtSawWeaponFirstTimePredicate final
    : WorldPredicate<IsBoughtSawWeaponFirstTimePredicate,
                     [](const Progress& progress) { return progress.IsBoughtSawWeaponFirstTime; }> {};
struct IsBoughtTowerBlockFirstTimePredicate final
    : WorldPredicate<IsBoughtTowerBlockFirstTimePredicate,
                     [](const Progress& progress) { return progress.IsBoughtTowerBlockFirstTime; }> {};
struct IsGrenadeAbilityUsedFirstTimePredicate final
    : WorldPredicate<IsGrenadeAbilityUsedFirstTimePredicate,
                     [](const Progress& progress) { return progress.IsGrenadeAbilityUsedFirstTime; }> {};
struct IsPlayerMovedBlockFirstTimePredicate final
    : WorldPredicate<IsPlayerMovedBlockFirstTimePredicate,
                     [](const Progress& progress) { return progress.IsPlayerMovedBlockFirstTime; }> {};
struct IsSawUltimateAbilityUsedFirstTimePredicate final
    : WorldPredicate<IsSawUltimateAbilityUsedFirstTimePredicate,
                     [](const Progress& progress) { return progress.IsSawUltimateAbilityUsedFirstTime; }> {};
struct IsUpgradedEnergyFirstTimePredicate final
    : WorldPredicate<IsUpgradedEnergyFirstTimePredicate,
                     [](const Progress& progress) { return progress.IsUpgradedEnergyFirstTime; }> {};

// Has its own IsReady because the test is a method call on GameStateComponent with an identifier.
// As in WorldPredicate, a missing component gives false.
struct IsNeededStatePredicate final : PredicateOf<IsNeededStatePredicate> {
    static FieldTable Fields() { return foundation::TableOf<&IsNeededStatePredicate::state>(); }
    bool IsReady(Entity*, Entity*) const override {
        const auto* const game = EntityManager::GetSingleComponent<GameStateComponent>();
        return game && game->IsNeededState(state);
    }
    GameStateIdentifier state;
};

// Searches the default world for weapons that are also tower parts, so neither target nor owner
// matters.
struct TowerHasNeededWeaponPredicate final : PredicateOf<TowerHasNeededWeaponPredicate> {
    static FieldTable Fields() { return foundation::TableOf<&TowerHasNeededWeaponPredicate::weaponIdentifier>(); }
    bool IsReady(Entity*, Entity*) const override {
        auto& weapons = EntityManager::Default().GetFilter(Filter::Get<WeaponTagComponent, TowerPartTagComponent>(),
                                                           Filter::Get<IsDeadTagComponent>());
        // Brings the filter up to date before the search, so that the answer does not depend on
        // when it was last refreshed.
        weapons.ForceUpdateFilter();
        // The filter requires WeaponTagComponent, so the lambda can dereference it without a null
        // test. IsAlive is asked in addition to the excluded IsDeadTagComponent: a weapon must
        // pass both. The entity found, or none, converts to the bool result.
        return weapons.FirstOrDefault([this](const Entity& weapon) {
            return weapon.IsAlive && weapon.GetComponent<WeaponTagComponent>()->WeaponId == weaponIdentifier;
        });
    }
    WeaponIdentifier weaponIdentifier;
};

// ---- of the target ----------------------------------------------------------------------------------

struct HasComponentPredicate final : PredicateOf<HasComponentPredicate> {
    enum class Contains { Contain, NotContain };

    // Only declared here; the definition stands at the end of the file, after the names of
    // Contains.
    static FieldTable Fields();
    bool IsReady(Entity* target, Entity*) const override {   // agrees to no target, and to no type
        // The order matters: the null test protects the call on target. The last part compares two
        // bools, so with NotContain a target that has the component gives true == false, which is
        // not ready, and one that lacks it gives false == false, which is ready.
        return !target || Index == 0 || target->ContainsMask(Index) == (entityShouldContain == Contains::Contain);
    }
    Contains entityShouldContain = Contains::Contain;
    Strategies::ComponentMask Index;
};

// A missing target and a missing TimersHolderComponent both leave timers null, and both count as
// ready. Only an existing holder can refuse, when it does not contain TimerIndex.
struct IsHaveTimerPredicate final : PredicateOf<IsHaveTimerPredicate> {
    static FieldTable Fields() { return foundation::TableOf<&IsHaveTimerPredicate::TimerIndex>(); }
    bool IsReady(Entity* target, Entity*) const override {
        const auto* const timers = target ? target->GetComponent<TimersHolderComponent>() : nullptr;
        return !timers || timers->IsContainsTimer(TimerIndex);
    }
    TimerIdentifier TimerIndex;
};

// Looks only at the tag on the target, which here is the ability itself. Without a target there is
// nothing in progress, so the answer is true.
struct IsAbilityNotInProgressPredicate final : PredicateOf<IsAbilityNotInProgressPredicate> {
    bool IsReady(Entity* target, Entity*) const override {
        return !target || !target->ContainsMask<AbilityInProgressTagComponent>();
    }
};

// The price comes from the target and the energy from the world's single PlayerEnergyComponent.
struct PlayerHasEnoughEnergyPredicate final : PredicateOf<PlayerHasEnoughEnergyPredicate> {
    bool IsReady(Entity* target, Entity*) const override {
        const auto* const cost = target ? target->GetComponent<EnergyCostComponent>() : nullptr;
        const auto* const energy = EntityManager::GetSingleComponent<PlayerEnergyComponent>();
        // No cost means ready, even if the player has no energy component. With a cost of 10,
        // energy 10 is ready and 9 is not, and a missing energy component refuses.
        return !cost || (energy && energy->Value() >= cost->Value());
    }
};

// ---- of other predicates ----------------------------------------------------------------------------

struct IsFalsePredicate final : PredicateOf<IsFalsePredicate> {
    static FieldTable Fields() { return foundation::TableOf<&IsFalsePredicate::predicate>(); }
    // Turns round the lenient defaults too: around IsHaveTimerPredicate it refuses a target that
    // has no TimersHolderComponent.
    bool IsReady(Entity* target, Entity* owner) const override { return !predicate->IsReady(target, owner); }
    foundation::Needed<PredicateBluePrint> predicate;
};

// For quests that only a command starts.
struct QuestManualStartPredicate final : PredicateOf<QuestManualStartPredicate> {
    // A constant answer, so an IsFalsePredicate around it is ready at any time.
    bool IsReady(Entity*, Entity*) const override { return false; }
};

}   // namespace Predicates

// Stands outside namespace Predicates, since a template can only be specialized in a namespace
// that encloses it. It must also come before any code that would instantiate EnumNames for
// Contains.
template <> struct foundation::EnumNames<Predicates::HasComponentPredicate::Contains> {
    using enum Predicates::HasComponentPredicate::Contains;
    static constexpr std::pair<std::string_view, Predicates::HasComponentPredicate::Contains> names[] = {
        {"Contain", Contain}, {"NotContain", NotContain}};
};

// Defined after the specialization above, so that the names of Contains are already declared when
// the table is built from a field of that type.
foundation::FieldTable Predicates::HasComponentPredicate::Fields() {
    return foundation::TableOf<&HasComponentPredicate::entityShouldContain, &HasComponentPredicate::Index>();
}
