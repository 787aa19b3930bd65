/*
 * Judges a running game after each frame and throws at the first broken rule, with the journal's
 * last lines in the error. CheckFrame leads: it empties the game's log, notes a state that has
 * just been entered, and then looks at the gold and the clocks. NoteNewState records the times
 * that CheckTime measures from, so the two must run in that order. NoteLaunch belongs right after
 * a launch, since it forgets the entry and the clock reading of the launch before.
 */
#include "tests/game/play/monkey/Referee.h"

#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"
#include "engine/scene/Scene.h"
#include "foundation/Random.h"

#include <algorithm>
#include <iostream>
#include <stdexcept>

using namespace Components;
using foundation::Clock;
using foundation::Log;

namespace {

// Seconds on two clocks: the first limit counts scaled time, which stands still at scale 0, and
// the second counts unscaled time.
constexpr double longestPassingState = 30, longestUnexplainedStop = 2;
constexpr std::size_t linesInAFailure = 25;

bool WaitsForThePlayer(std::int32_t state) {
    return state == Identifiers::WaitForStartBattleState || state == Identifiers::BattleState ||
           state == Identifiers::LoseState;
}

// The monkey asks for these warnings: it makes advertisements fail, and taps links while there is no browser.
bool IsProvoked(const Log::Entry& entry) {
    constexpr std::string_view warnings[] = {"OnInterstitialFailedEvent", "InterstitialFailedToDisplayEvent",
                                             "Some problem with connection.", "can't be opened without a window"};
    // The text may have anything in front of these words, but an error that ends in them still
    // counts.
    return entry.level == Log::Level::Warning &&
           std::ranges::any_of(warnings, [&](std::string_view text) { return entry.text.ends_with(text); });
}

}   // namespace

void Referee::CheckFrame() {
    CheckLog();
    // This must come before CheckTime: with the old enteredAt, a new state would be blamed for the
    // time spent in the one before it.
    if (game.Single<GameStateComponent>().Entry() != entry) NoteNewState();
    if (game.Single<PlayerGoldComponent>().Value() < 0 || game.Single<CollectedGoldComponent>().Value() < 0)
        Fail("the gold is negative");
    CheckTime();
}

void Referee::CheckLog() {
    // The exchange empties the log first, so an entry is judged once.
    for (const Log::Entry& logged : std::exchange(game.log.entries, {}))
        if (logged.level != Log::Level::Info && !IsProvoked(logged)) Fail("the game logged " + logged.Line());
}

void Referee::CheckTime() {
    if (!WaitsForThePlayer(game.State()) && Clock::Time() - enteredAt > longestPassingState)
        Fail(game.StateName() + " does not end");
    // With nothing to explain it, a stop that begins at 10 seconds fails in the first frame after
    // 12.
    if (Clock::DeltaTime() > 0 || game.Find("PauseWindow") || game.Find("Advertisement"))
        lastExplainedAt = Clock::UnscaledTime();
    if (Clock::UnscaledTime() - lastExplainedAt > longestUnexplainedStop)
        Fail("time stands still, and nothing on the screen says why");
}

void Referee::NoteLaunch() {
    entry = 0;
    lastExplainedAt = 0;
    CheckFrame();
}

void Referee::NoteNewState() {
    entry = game.Single<GameStateComponent>().Entry();
    enteredAt = Clock::Time();
    enteredAtUnscaled = Clock::UnscaledTime();
    ++visits;
    ++visitsByState[game.State()];
    const int location = game.Single<PlayerProgressComponent>().Value;
    if (game.State() == Identifiers::BattleState) locations.insert(location);

    auto chance = foundation::Random::Generator();   // a copy, so that looking changes nothing
    Note("== " + game.StateName() + ": location " + std::to_string(location) + ", gold " +
         std::to_string(game.Single<PlayerGoldComponent>().Value()) + ", " +
         std::to_string(engine::Scene::Current().ObjectCount()) + " objects, chance " + std::to_string(chance()));
}

void Referee::Note(const std::string& event) {
    const std::string line = "frame " + std::to_string(Clock::Frame()) + ": " + event;
    if (printsJournal) std::cout << line << std::endl;
    // The order of lines counts: hashes a and b give 31a + b, not 31b + a. Lines already dropped
    // from lastLines stay in the digest.
    digest = digest * 31 + std::hash<std::string>{}(line);
    lastLines.push_back(line);
    if (lastLines.size() > linesInAFailure) lastLines.pop_front();
}

void Referee::Fail(const std::string& rule) const {
    std::string text = rule + ", in frame " + std::to_string(Clock::Frame()) + ", after:";
    for (const std::string& line : lastLines) text += "\n  " + line;
    throw std::runtime_error(text);
}

int Referee::VisitsTo(std::int32_t state) const {
    const auto found = visitsByState.find(state);
    return found == visitsByState.end() ? 0 : found->second;
}

double Referee::SecondsInState() const { return Clock::UnscaledTime() - enteredAtUnscaled; }
