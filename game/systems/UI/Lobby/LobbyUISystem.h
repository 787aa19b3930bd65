#pragma once

#include "Scripts/Commands/Economy.h"
#include "Scripts/Commands/Tower.h"
#include "Scripts/Components/UI/Views/Windows/LobbyUIMonoComponent.h"
#include "framework/core/World.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "game/systems/UI/BaseWindowSystem.h"

namespace Systems {

/// [UI, Tower] Runs the window between battles: start, map, settings and tabs, and the buttons beside each block.
class LobbyUISystem final
    : public SystemOf<LobbyUISystem, WindowSystemOf<LobbyUIMonoComponent>,
                      IReactGlobalCommand<TowerBlockCountUpdatedCommand>,
                      IReactGlobalCommand<DrawUpgradeWeaponUICommand>, IReactCommand<DeleteActorCommand>> {
public:
    void CommandGlobalReact(const TowerBlockCountUpdatedCommand&) override { DrawBlocksUI(); }
    void CommandGlobalReact(const DrawUpgradeWeaponUICommand& command) override;
    void CommandReact(const DeleteActorCommand& command) override;
    void Dispose() override { sectionSelected.End(); }

private:
    void InitWindow() override;
    void InitTabs();
    void StartButtonClickReact();
    void GlobalMapButtonClickReact();
    void SettingsButtonClickReact();

    void DrawBlocksUI();
    void DrawUpgradeBlockButton(Entity& block);
    void DrawWeaponButtons(Entity& block);
    // Spawns a button beside the block, unless `marked` carries a Mark, which says that it has one.
    template <class Mark>
    void SpawnOnce(const ActorContainer& container, Entity& block, std::int32_t uiPoint, Entity& marked);

    foundation::Subscription sectionSelected;
};

}   // namespace Systems
