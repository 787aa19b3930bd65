/*
 * Empties the battlefield, then leaves by one of two exits. From the lobby state it shows the
 * loading screen and forces the transition to the balance sheet load, without calling EndState;
 * from other states it ends normally one frame later.
 */
#include "game/systems/GameFlow/ResetLocationSystem.h"

#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/GameFlow/BattleComponents.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/Filter.h"
#include "framework/core/SingleOf.h"

namespace Systems {

namespace {

template <class Tag> void DestroyAll(Core::World& world) {
    EntitiesFilter& tagged = world.GetFilter<Tag>();
    // Updated first, so that entities tagged since the filter's last update are destroyed too.
    tagged.ForceUpdateFilter();
    for (Entity& entity : tagged) foundation::Log::Guard(entity.ID, [&] { entity.VoskDestroy(); });
}

}   // namespace

void ResetLocationSystem::ProcessState(std::int32_t from, std::int32_t) {
    ClearField();
    if (from != Identifiers::WaitForStartBattleState) return EndInNextFrame(this).Forget();
    EntityManager::Command(ShowUICommand{Identifiers::LoadingScreen_UIIdentifier});
    EntityManager::Command(ForceGameStateTransitionGlobalCommand{Identifiers::LoadDataFromGoogleState});
}

void ResetLocationSystem::ClearField() {
    Core::World& world = *Owner->World;
    // LoseStateSystem answers this by paying any haul that is still unpaid, which it reads from
    // the collected gold. The gold must therefore be zeroed after this command, not before.
    world.Command(ResetStateCommand{});
    world.Command(UIGroupCommand{.Show = false, .UIGroup = Identifiers::HUD});
    world.Command(UIGroupCommand{.Show = false, .UIGroup = Identifiers::Popups});
    SingleOf<CollectedGoldComponent>(world).SetValue(0);
    DestroyAll<EnemyTagComponent>(world);
    DestroyAll<TowerTagComponent>(world);
    DestroyAll<RemoveAfterBattleTagComponent>(world);
    distance->SetValue(0);
}

foundation::Task<> ResetLocationSystem::EndInNextFrame(Ref<ResetLocationSystem> self) {
    co_await foundation::NextFrame();
    if (!self->IsDisposed) self->EndState();
}

}   // namespace Systems
