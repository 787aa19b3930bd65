/*
 * Switches the moving and shooting parts of a battle on and off by sending commands to the tower,
 * the camera, the weapons and the enemies. The hero's weapon is handled apart from the others,
 * since it also carries the tags for input and manual aiming. Entities are looked up anew on each
 * call, and a missing tower, camera or hero weapon is passed over.
 */
#include "game/systems/GameFlow/BattleControl.h"

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Commands/Movement.h"
#include "Scripts/Commands/Presentation.h"
#include "Scripts/Commands/Strategies.h"
#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Input/InputComponents.h"
#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "framework/core/Filter.h"
#include "framework/core/SingleOf.h"
#include "framework/core/World.h"
#include "framework/core/components/SharedComponents.h"
#include "game/systems/GameFlow/BattleGlobalSystem.h"

namespace Systems {

namespace {

// Sends the command to entities that have Tag and lack IsDeadTagComponent. The filter is refreshed
// first, so that tags added or removed shortly before the call already count.
template <class Tag, class Command> void CommandTheLiving(Core::World& world, const Command& command) {
    EntitiesFilter& living = world.GetFilter(Filter::Get<Tag>(), Filter::Get<IsDeadTagComponent>());
    living.ForceUpdateFilter();
    for (Entity& entity : living) entity.Command(command);
}

// Null when there is no hero with a current weapon, or when that component holds no weapon;
// callers must check.
Entity* HeroWeapon(Core::World& world) {
    const auto* const current = world.GetComponentFromSingleTag<HeroTagComponent, CurrentWeaponComponent>();
    return current ? current->Weapon.Get() : nullptr;
}

// Both tags go, so that an aim the player is holding at that moment ends together with the input.
void StopAiming(Entity& weapon) {
    weapon.RemoveComponent<InputListenerTagComponent>();
    weapon.RemoveComponent<ManualAimingTagComponent>();
}

// Ends the hero's ultimates, and greys the buttons out: a press would set the weapons firing at the bare road.
void TakeAbilitiesAway(Core::World& world) {
    // Each ability is first told to end and then taken off the available list. Without a holder
    // there is nothing to end.
    auto* const holder = world.GetComponentFromSingleTag<HeroTagComponent, AbilitiesHolderComponent>();
    if (!holder) return;
    holder->ForEachAbility([&](Entity& ability) {
        ability.Command(ExecuteAbilityCommand{.Enabled = false});
        holder->RemoveToAvailableAbility(ability);
    });
}

}   // namespace

// Without a tower the camera still gets its command, with a null target. The hero's weapon also
// gets the input tag, which StopTower takes away again, so the two must be kept in step.
void StartTower(Core::World& world) {
    Entity* const tower = world.GetEntityBySingleComponent<TowerTagComponent>();
    if (tower) tower->Command(SetMoveCommand{true});
    if (Entity* const camera = world.GetEntityBySingleComponent<MainCameraComponent>())
        camera->Command(SetFollowTargetCommand{tower});
    if (Entity* const weapon = HeroWeapon(world)) {
        weapon->Command(ForceStartAICommand{});
        weapon->GetOrAddComponent<InputListenerTagComponent>();
    }
    CommandTheLiving<WeaponTagComponent>(world, ForceStartAICommand{});
}

// Undoes StartTower except for the camera, which goes on following the tower.
void StopTower(Core::World& world) {
    if (Entity* const weapon = HeroWeapon(world)) StopAiming(*weapon);
    TakeAbilitiesAway(world);   // before the weapons stop, since in an ultimate they do not hear of it
    CommandTheLiving<WeaponTagComponent>(world, ForceStopAICommand{});
    if (Entity* const tower = world.GetEntityBySingleComponent<TowerTagComponent>())
        tower->Command(SetMoveCommand{false});
}

void StopEnemies(Core::World& world) { CommandTheLiving<EnemyTagComponent>(world, ForceStopAICommand{}); }

// IsUndecided also asks for the battle state, so this is true in the lobby or on the map as well,
// not just after a result. Without a BattleGlobalSystem it is false.
bool IsBattleOver(Core::World& world) {
    const auto* const battle = world.GetSingleSystem<BattleGlobalSystem>();
    return battle && !battle->IsUndecided();
}

void CloseBattle(Core::World& world) {
    // From here on IntroComicsSystem skips its comic, and LoadLobbySystem opens the lobby rather
    // than forcing a battle. A lost battle counts too.
    SingleOf<TutorialInfoComponent>(world).IsFirstBattlePassed = true;
    StopTower(world);
    StopEnemies(world);
}

}   // namespace Systems
