/*
 * Prepares a fortress's abilities, passes execute commands on to the ability of the requested
 * type, and switches the passive skill. Each update in the battle state compares the camera's x
 * with a threshold worked out once the view exists; passiveEnabled remembers the outcome, so the
 * skill is switched on once and not in every frame.
 */
#include "game/systems/Enemies/Fortresses/FortressAbilitySystem.h"

#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

namespace Systems {

void FortressAbilitySystem::AfterEntityInit() {
    abilities->InitAbilities();
    Owner->Command(AbilitiesReadyCommand{});
}

void FortressAbilitySystem::InitAfterView() {
    const auto* const border = rightBorder->Get();
    if (!border) VOSKDebug::LogError("the view of " + Owner->ID + " lacks a RightBorderPointMonoComponent");
    // The corner is counted from the camera. With the border at x = 50 and the corner at 9, the
    // threshold is 41, since a camera at 41 sees as far as 50. Without a border point the
    // fortress's own position stands in.
    xTarget = (border ? border->GetTransform().Position() : GetPosition(*Owner)).x - field->RightBottomCorner.x;
}

void FortressAbilitySystem::Reset() {
    xTarget = 0;
    passiveEnabled = false;
}

void FortressAbilitySystem::UpdateLocal() {
    if (!gameState->IsNeededState(Identifiers::BattleState) || !Owner->ContainsMask<ViewReadyTagComponent>()) return;
    const bool isStanding = !Owner->ContainsMask<IsDeadTagComponent>();
    if (isStanding && !passiveEnabled && GetPosition(*camera->Owner).x > xTarget) {
        passiveEnabled = true;
        ApplyPassiveOnTower();
    } else if (!isStanding && passiveEnabled) {
        passiveEnabled = false;
        ClearPassiveOnTower();
    }
}

void FortressAbilitySystem::SwitchPassive(bool enable) {
    Entity* const tower = Owner->World->GetEntityBySingleComponent<TowerTagComponent>();
    CommandReact(ExecuteAbilityByTypeCommand{
        .TypeIndex = Identifiers::PassiveSkill, .Target = tower, .Owner = Owner, .Enable = enable});
}

void FortressAbilitySystem::CommandReact(const ExecuteAbilityByTypeCommand& command) {
    // A type that the fortress has no ability for is ignored.
    if (Entity* const ability = abilities->TypeIndexToAbility.Find(command.TypeIndex))
        ability->Command(
            ExecuteAbilityCommand{command.Target, command.Owner, command.Enable, command.IgnorePredicates});
}

}   // namespace Systems
