/*
 * Gives the debug panel's buttons their actions. A DebugAction finds the Button on its own object
 * at creation and calls the subclass's Run at each click, while TestAbilityButton listens to a
 * linked button instead. The actions reach the game through entity commands, single components,
 * the save file or a service.
 */
#include "game/developer/debug-panel/DebugButtons.h"

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Commands/Economy.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/service/Services.h"
#include "foundation/Fields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "game/developer/OnClick.h"
#include "game/save/PlayerLoadSaveSystem.h"
#include "game/save/SaveManager.h"

namespace Developer {

void DebugAction::OnCreated() {
    Button* const button = Object().Get<Button>();
    if (!button) return Log::Error("a debug action needs a Button on its object", Object().NameInLog());
    // The handler holds a bare `this`, so its subscription is kept in a member of the same object.
    click = button->clicked.Subscribe([this] { Run(); });
}

void AddGoldButtonTest::Run() {
    constexpr int amount = 1000;
    SingleOf<PlayerGoldComponent>().ChangeValue(amount);
    EntityManager::Command(UpdateVisualRewardCounterCommand{Identifiers::Gold, amount});
}

void DeleteSaveButtonTest::Run() {
    // remove returns false if there is no such file, so a second click changes nothing; other
    // failures throw.
    std::filesystem::remove(SaveManager::PathOf(Systems::PlayerLoadSaveSystem::fileName));
}

void ReloadButtonTest::Run() {
    EntityManager::Command(ForceGameStateTransitionGlobalCommand{Identifiers::ResetLocationState});
}

void CrashTest::Run() { throw std::runtime_error("test exception please ignore"); }

void DebugPanelButtonTest::Run() { Services::Current().ads.ShowDebugger(); }

FieldTable HideUIButtonTest::Fields() { return foundation::TableOf<&HideUIButtonTest::canvasGroup>(); }

void HideUIButtonTest::Run() {
    // Starts false, so the first click sets alpha to 0 and the second to 1.
    isHidden = !isHidden;
    if (canvasGroup) canvasGroup->alpha = isHidden ? 0 : 1;
}

FieldTable TestAbilityButton::Fields() {
    return foundation::TableOf<&TestAbilityButton::button, &TestAbilityButton::abilityIndex>();
}

void TestAbilityButton::OnCreated() {
    click = OnClick(button, [this] { ExecuteAbility(); });
}

void TestAbilityButton::ExecuteAbility() const {
    // The tower is looked up at each click; without one the click does nothing.
    if (Entity* const tower = EntityManager::Default().GetEntityBySingleComponent<TowerTagComponent>())
        tower->Command(ExecuteAbilityByIDCommand{.AbilityIndex = abilityIndex, .Enable = true});
}

}   // namespace Developer
