/*
 * Holds the order of the game's states as a table and walks it. When a state ends, its row is
 * looked up, start-up rows are reported to analytics, and ChangeGameState enters the next state.
 * Forced jumps are handled by the base class and pass this table by, so they send no start-up
 * event.
 */
#include "game/systems/GameFlow/GameStateGlobalSystem.h"

#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "Scripts/VOSKGenerated/AssetNameMaps.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/EntityManager.h"
#include "framework/core/helpers/VOSKDebug.h"

#include <algorithm>
#include <iterator>

namespace Systems {

namespace {

// One row says which state follows when the given state ends by itself.
struct Step {
    std::int32_t state, next;
    bool isStartUp;   // analytics hear how far players get while the game loads
};

// After the start-up rows the table forms a loop: a won battle goes through WinState, the mini
// comic, the map and ResetLocationState back to LoadLocationState. The loading rows are therefore
// walked again after each battle, and report again. A state needs a single row, since the search
// stops at the first match.
constexpr Step steps[] = {
    {Identifiers::PrivacyPolicyState, Identifiers::PlayerLoadState, true},
    {Identifiers::PlayerLoadState, Identifiers::LoadDataFromGoogleState, true},
    {Identifiers::LoadDataFromGoogleState, Identifiers::IntroComicsState, true},
    {Identifiers::IntroComicsState, Identifiers::LoadLocationState, true},
    {Identifiers::LoadLocationState, Identifiers::LoadTowerState, true},
    {Identifiers::LoadTowerState, Identifiers::LoadLobbyState, true},
    {Identifiers::LoadLobbyState, Identifiers::WaitForStartBattleState, true},
    {Identifiers::WaitForStartBattleState, Identifiers::BattleState, false},
    {Identifiers::BattleState, Identifiers::WinState, false},   // a lost battle is left by force, to LoseState
    {Identifiers::WinState, Identifiers::MiniComicsState, false},
    {Identifiers::MiniComicsState, Identifiers::GlobalMapState, false},
    {Identifiers::GlobalMapState, Identifiers::ResetLocationState, false},
    {Identifiers::LoseState, Identifiers::ResetLocationState, false},
    {Identifiers::ResetLocationState, Identifiers::LoadLocationState, false},
};

// Gives an empty string for a state that the generated map does not know.
std::string NameOf(std::int32_t state) {
    const auto found = IdentifierToStringMap::IntToString.find(state);
    return found == IdentifierToStringMap::IntToString.end() ? std::string() : std::string(found->second);
}

}   // namespace

void GameStateGlobalSystem::GlobalStart() { ChangeGameState(Identifiers::PrivacyPolicyState); }

void GameStateGlobalSystem::ProcessEndState(const EndGameStateCommand& command) {
    const Step* const step = std::ranges::find(steps, command.GameState, &Step::state);
    // A state without a row changes nothing: the game stays in it, and the end is only logged.
    if (step != std::end(steps)) {
        // Sent before the first-start flag is cleared below, so the event for LoadLobbyState still
        // carries the old value.
        if (step->isStartUp) SendTechnicalAnalyticsEvent(step->state);
        // A new player is forced from this state into the battle, so the flag stays set until the
        // lobby has opened once.
        if (step->state == Identifiers::LoadLobbyState)
            if (auto* const course = EntityManager::GetSingleComponent<AnalyticsGlobalParametersComponent>())
                course->SetIsFirstStart(false);
        ChangeGameState(step->next);
    }
    // Logged after the next state has been entered, so messages from that entry come before this
    // one.
    VOSKDebug::LogDebug("GameState end " + NameOf(command.GameState));
}

void GameStateGlobalSystem::SendTechnicalAnalyticsEvent(std::int32_t state) {
    const auto* const course = EntityManager::GetSingleComponent<AnalyticsGlobalParametersComponent>();
    // The number in step_name counts events, not table rows: the first event of a run begins with
    // "0_", the next with "1_", and later rounds of loading count on from there. Without the
    // parameters component first_start is sent as false.
    EntityManager::Command(
        AnalyticsEventCommand{.EventName = "technical",
                              .Parameters = {{"step_name", std::to_string(analyticsStep++) + "_" + NameOf(state)},
                                             {"first_start", course && course->IsFirstStart()}},
                              .UseEventsBuffer = true});
}

}   // namespace Systems
