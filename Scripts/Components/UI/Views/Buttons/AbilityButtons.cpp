/*
 * Two kinds of ability button share one pattern: a press sends a command to the hero, and OnFrame
 * recomputes whether the button may be pressed. One kind gets its index through Init and compares
 * the player's energy with the cost. The other takes its index from an entity container and asks
 * the ability's own predicates. In both, isInit gates the work of OnFrame, so a button that was
 * never set up keeps its last look. Abilities are found anew through the hero rather than kept as
 * pointers.
 */
#include "Scripts/Components/UI/Views/Buttons/AbilityButtons.h"

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "Scripts/Components/Abilities/AbilityPredicateComponent.h"
#include "Scripts/Components/Economy/CostComponents.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "Scripts/Components/UI/IconComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Fields.h"
#include "framework/core/EntityManager.h"

#include <string>

namespace Components {

namespace {

Entity* Hero() {
    const auto* const tag = EntityManager::GetSingleComponent<HeroTagComponent>();
    return tag ? tag->Owner : nullptr;
}

// Any missing link ends in null: no hero, no abilities holder, or no ability under this index.
// Callers must test for it.
Entity* HeroAbility(std::int32_t index) {
    const Entity* const hero = Hero();
    const auto* const abilities = hero ? hero->GetComponent<AbilitiesHolderComponent>() : nullptr;
    return abilities ? abilities->IndexToAbility.Find(index) : nullptr;
}

// The command goes to the hero entity itself. Without a hero the press is dropped.
void ExecuteHeroAbility(std::int32_t index) {
    if (Entity* const hero = Hero())
        hero->Command(Commands::ExecuteAbilityByIDCommand{.AbilityIndex = index, .Enable = true});
}

}   // namespace

FieldTable BaseAbilityButton::Fields() {
    using Self = BaseAbilityButton;
    return foundation::TableOf<&Self::button, &Self::energyCostText, &Self::energyIcon, &Self::abilityIcon,
                               &Self::inactiveAlpha>();
}

// The test is whether the ability has a cost component, not what it costs, so a cost of zero is
// still shown. Without the component both the text and the icon vanish.
void BaseAbilityButton::ShowCostOf(const Entity& ability) {
    const auto* const cost = ability.GetComponent<EnergyCostComponent>();
    energyCostText->SetText(cost ? std::to_string(cost->Value()) : "");
    energyIcon->Object().SetActive(cost != nullptr);
}

// ---- an active ability ------------------------------------------------------------------------------

FieldTable AbilityButtonMonoComponent::Fields() {
    return foundation::TableOf<foundation::BaseFields<AbilityButtonMonoComponent, BaseAbilityButton>>();
}

void AbilityButtonMonoComponent::OnCreated() {
    click = button->clicked.Subscribe([this] { AbilityReact(); });
}

// May be called again with another index. An index without an ability resets abilityIndex to 0 and
// stops the frame updates, but leaves the old look in place.
void AbilityButtonMonoComponent::Init(std::int32_t index) {
    const Entity* const ability = HeroAbility(index);
    isInit = ability != nullptr;
    abilityIndex = isInit ? index : 0;
    if (!ability) return;
    ShowCostOf(*ability);
    if (const auto* const icon = ability->GetComponent<IconComponent>()) abilityIcon->SetSprite(icon->Icon.get());
    // Sets the look at once, so that it does not wait for the next frame.
    SetInteractable(IsPlayerHasEnoughEnergy());
}

void AbilityButtonMonoComponent::OnFrame() {
    if (isInit) SetInteractable(IsPlayerHasEnoughEnergy());
}

// An ability without a cost is always affordable, even if there is no energy component. Otherwise
// the energy must reach the cost: at a cost of 3, an energy of 3 is enough and 2 is not.
bool AbilityButtonMonoComponent::IsPlayerHasEnoughEnergy() const {
    const Entity* const ability = HeroAbility(abilityIndex);
    if (!ability) return false;
    const auto* const cost = ability->GetComponent<EnergyCostComponent>();
    const auto* const energy = EntityManager::GetSingleComponent<PlayerEnergyComponent>();
    return !cost || (energy && energy->Value() >= cost->Value());
}

void AbilityButtonMonoComponent::SetInteractable(bool enable) {
    abilityIcon->colour.a = energyCostText->colour.a = Alpha(enable);
    button->isInteractable = enable;
}

// The early return also keeps the tutorial flag untouched when there is no hero to use the
// grenade.
void AbilityButtonMonoComponent::AbilityReact() {
    if (!Hero()) return;
    ExecuteHeroAbility(abilityIndex);
    auto* const tutorial = EntityManager::GetSingleComponent<PlayerTutorialProgressComponent>();
    if (tutorial && abilityIndex == Identifiers::GrenadeAbility) tutorial->IsGrenadeAbilityUsedFirstTime = true;
}

// ---- an ultimate ------------------------------------------------------------------------------------

FieldTable TowerAbilityButtonMonoComponent::Fields() {
    using Self = TowerAbilityButtonMonoComponent;
    // The base table is included, so this button reads the shared parts as well as its own sprites
    // and predicates.
    return foundation::TableOf<foundation::BaseFields<Self, BaseAbilityButton>, &Self::activeSprite,
                               &Self::inactiveSprite, &Self::showPredicatesComponent,
                               foundation::Renamed<&Self::ability, "abilityIndex">>();
}

void TowerAbilityButtonMonoComponent::OnCreated() {
    click = button->clicked.Subscribe([this] { AbilityReact(); });
    // The button starts inactive and stays so until OnFrame first finds the ability ready.
    SetInteractable(false);
}

// The cost is written once here, not every frame. If the hero has no abilities holder at this
// point, isInit stays false and the button remains inactive.
void TowerAbilityButtonMonoComponent::OnStart() {
    if (HideIfNotOffered()) return;
    if (const Entity* const own = HeroAbility(AbilityIndex())) ShowCostOf(*own);
    isInit = Hero() && Hero()->ContainsMask<AbilitiesHolderComponent>();
}

void TowerAbilityButtonMonoComponent::OnFrame() {
    if (isInit && !HideIfNotOffered()) SetInteractable(IsAbilityReady());
}

// Returns true if the button is now hidden, and callers must then do nothing more. Clearing isInit
// stops OnFrame from working on it again. The predicates are asked without any entity, so they
// have to find what they need themselves.
bool TowerAbilityButtonMonoComponent::HideIfNotOffered() {
    if (showPredicatesComponent.IsReady(nullptr, nullptr)) return false;
    isInit = false;
    Object().SetActive(false);
    return true;
}

// The ability's own predicates test the energy.
bool TowerAbilityButtonMonoComponent::IsAbilityReady() const {
    // A dead hero, a missing ability and an ability without a predicate component all count as not
    // ready.
    Entity* const own = IsAliveAndNotDead(Hero()) ? HeroAbility(AbilityIndex()) : nullptr;
    const auto* const predicates = own ? own->GetComponent<AbilityPredicateComponent>() : nullptr;
    return predicates && predicates->AbilityPredicates.IsReady(own, nullptr);
}

// Here the cost and its icon fade, while the ability's picture changes sprite instead of alpha.
void TowerAbilityButtonMonoComponent::SetInteractable(bool enable) {
    energyIcon->colour.a = energyCostText->colour.a = Alpha(enable);
    abilityIcon->SetSprite((enable ? activeSprite : inactiveSprite).get());
    button->isInteractable = enable;
}

// The last weapon may have fallen since this button's last frame, and the press must then cost no energy.
void TowerAbilityButtonMonoComponent::AbilityReact() {
    if (!HideIfNotOffered()) ExecuteHeroAbility(AbilityIndex());
}

}   // namespace Components
