// Checks after every frame what must hold whatever the player does, and keeps the journal of a run.
#pragma once

#include "tests/game/RunningGame.h"

#include <deque>
#include <map>
#include <set>

class Referee {
public:
    explicit Referee(RunningGame& game) : game(game) {}

    void CheckFrame();   // throws at a broken rule
    void CheckLog();
    void NoteLaunch();
    void Note(const std::string& event);
    [[noreturn]] void Fail(const std::string& rule) const;   // the error ends with the journal's last lines

    int Visits() const { return visits; }   // to any state, over all launches
    int VisitsTo(std::int32_t state) const;
    double SecondsInState() const;   // as the player feels them, pauses included
    const std::set<int>& LocationsFoughtIn() const { return locations; }
    // A hash of the whole journal, which holds the state of the game's chance. Equal runs have equal digests.
    std::size_t Digest() const { return digest; }

    bool printsJournal = false;

private:
    void NoteNewState();
    void CheckTime();

    RunningGame& game;
    int entry = 0, visits = 0;
    double enteredAt = 0, enteredAtUnscaled = 0, lastExplainedAt = 0;
    std::map<std::int32_t, int> visitsByState;
    std::set<int> locations;
    std::deque<std::string> lastLines;
    std::size_t digest = 0;
};
