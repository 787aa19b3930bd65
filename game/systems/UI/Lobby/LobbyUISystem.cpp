/*
 * Runs the lobby window: its main buttons, its tabs, and the upgrade and weapon buttons beside the
 * tower's blocks. DrawBlocksUI walks the column when the window opens and after each change in the
 * number of blocks, while DrawUpgradeWeaponUICommand redoes the weapon side of one block. Both
 * paths end in SpawnOnce, whose marks let them run again without doubling a button. A block's
 * marks come off when its buttons are disposed, so closing the window has to dispose them.
 */
#include "game/systems/UI/Lobby/LobbyUISystem.h"

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"
#include "Scripts/Components/Locations/LocationInfoComponent.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Upgrades/BlocksUpgradeDataComponent.h"
#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "game/systems/UI/Lobby/BaseBlockWidgetSystem.h"

namespace Systems {

void LobbyUISystem::InitWindow() {
    OnClick(view->StartButton(), [this] { StartButtonClickReact(); });
    OnClick(view->GlobalMapButton().Button(), [this] { GlobalMapButtonClickReact(); });
    OnClick(view->SettingsButton(), [this] { SettingsButtonClickReact(); });

    const int order = SingleOf<PlayerProgressComponent>().Value;
    const auto& location = SingleOf<LocationInfoComponent>().GetLocationVisualConfig(order);
    // The progress counts from 0, so order 0 is shown as "1. " and the name. It is widened before
    // the addition, so that even the largest int can't overflow.
    view->GlobalMapButton().Text().SetText(std::to_string(std::int64_t{order} + 1) + ". " + location.LocationName);

    InitTabs();
    DrawBlocksUI();
}

void LobbyUISystem::InitTabs() {
    ToggleMenuMonoComponent& tabs = view->ToggleMenuMonoComponent();
    // The handler holds a reference to the view's tabs, so the subscription is kept in a field and
    // ended in Dispose.
    sectionSelected = tabs.SectionSelected.Subscribe([&tabs](std::int32_t section) { tabs.SelectSection(section); });
    // Battle isn't among the locked sections, and is the one selected at the start.
    for (const std::int32_t section : {Identifiers::Shop, Identifiers::Weapon, Identifiers::Boss, Identifiers::Hero})
        tabs.LockSection(section);
    tabs.SelectSection(Identifiers::Battle);
}

// The lobby stays until all coins have landed. Meanwhile no second start is taken, and no window may open that would
// cover the battle.
void LobbyUISystem::StartButtonClickReact() {
    // The window opens a frame before its state begins, and only that state can start the battle.
    if (!SingleOf<GameStateComponent>().IsNeededState(Identifiers::WaitForStartBattleState)) return;
    // Nothing in this system switches these buttons on again, so a press that comes too early must
    // have returned before this step.
    for (Button* const button : {&view->StartButton(), &view->GlobalMapButton().Button(), &view->SettingsButton()})
        button->isInteractable = false;
    EntityManager::Command(StartGameCommand{});
}

void LobbyUISystem::GlobalMapButtonClickReact() {
    EntityManager::Command(ShowUICommand{Identifiers::GlobalMapWindow_UIIdentifier});
    EntityManager::Command(AnalyticsEventCommand{"World_map"});
}

void LobbyUISystem::SettingsButtonClickReact() {
    EntityManager::Command(ShowUICommand{Identifiers::SettingsWindow_UIIdentifier});
    const std::string section = NameOfIdentifier(view->ToggleMenuMonoComponent().SelectedSectionId);
    // A section without a name sends a default value, so the event has its "screen" entry either
    // way.
    const auto screen = section.empty() ? AnalyticsEventCommand::Value() : section;
    EntityManager::Command(AnalyticsEventCommand{"Settings", {{"screen", screen}}});
}

// ---- the buttons beside the blocks -----------------------------------------------------------------

// Left to the scene, the buttons would end only with the frame, and until then a new lobby would find their marks.
void LobbyUISystem::CommandReact(const DeleteActorCommand& command) {
    if (!command.Actor) return;
    // The window's own actor is passed over, as only the buttons under it are to be disposed here.
    for (const auto& button : command.Actor->TryGetComponents<Runhost::Actor>())
        if (button && button.get() != command.Actor) button->Dispose();
}

// The marked entity need not be the block. An upgrade button for a weapon marks the weapon, so
// another weapon mounted later on the same block gets a button of its own. Without a place on the
// screen nothing is spawned and no mark is set, which leaves the next pass free to try again.
template <class Mark>
void LobbyUISystem::SpawnOnce(const ActorContainer& container, Entity& block, std::int32_t uiPoint, Entity& marked) {
    const auto place = ScreenPointOf(block, uiPoint);
    if (marked.ContainsMask<Mark>() || !place) return;
    // A failure is held to this one button, so the rest of the column is still drawn.
    foundation::Log::Guard(container.Name(), [&] {
        Runhost::Actor& button = MakeActor(container);
        // Set only after the actor exists: a container that can't be made leaves no mark behind to
        // block a later attempt.
        marked.AddComponent<Mark>();
        button.Object().SetParent(&view->Object(), Keep::LocalPlacement);
        button.GetTransform().SetPosition(*place);
        // The target has to be in place before Init, since BlockWeaponButtonsSystem looks for its
        // block while it is initialised.
        button.GetOrAddVOSKComponent<TargetBlockComponent>().TowerBlock = &block;
        button.Init();
    });
}

void LobbyUISystem::CommandGlobalReact(const DrawUpgradeWeaponUICommand& command) {
    // The command is global and can arrive while the window has no view, or name a block that has
    // since died.
    if (view && IsAlive(command.Block)) DrawWeaponButtons(*command.Block);
}

void LobbyUISystem::DrawBlocksUI() {
    const auto* const column = Owner->World->GetComponentFromSingleTag<TowerTagComponent, TowerBlocksHolderComponent>();
    if (!view || !column) return;
    for (const AliveEntity& entry : column->Blocks) {
        if (!entry.IsAlive()) continue;
        DrawUpgradeBlockButton(*entry.Entity);
        DrawWeaponButtons(*entry.Entity);
    }
}

void LobbyUISystem::DrawUpgradeBlockButton(Entity& block) {
    const auto& table = SingleOf<BlocksUpgradeDataComponent>(*Owner->World);
    // The hero gets no button, nor does a block whose level has no row in the table. A block at
    // the last level still has a row, so it gets a button, which then shows the maximum.
    if (block.ContainsMask<HeroTagComponent>() || !table.TryGetBlocksUpgradeData(RankOf(block).Level)) return;
    SpawnOnce<AlreadyHaveBlockUpgradeUITagComponent>(view->BlockUpgradeButtonContainer(), block, Identifiers::Left,
                                                     block);
}

void LobbyUISystem::DrawWeaponButtons(Entity& block) {
    const auto* const mount = block.GetComponent<CurrentWeaponComponent>();
    // Without this component the block gets no weapon button at all. An empty mount gets the row
    // of buy buttons, with the mark on the block, and a filled one gets the upgrade button, with
    // the mark on the weapon.
    if (!mount) return;
    if (Entity* const weapon = mount->Weapon.Get())
        SpawnOnce<AlreadyHaveWeaponUpgradeUITagComponent>(view->WeaponUpgradeButtonContainer(), block,
                                                          Identifiers::Right, *weapon);
    else
        SpawnOnce<AlreadyHaveWeaponUITagComponent>(view->BuyButtonsActorContainer(), block, Identifiers::Right, block);
}

}   // namespace Systems
