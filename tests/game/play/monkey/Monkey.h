// A player who does everything that a player can do, in no sensible order, while a referee watches the game.
//
// In each state it fools about for a time, and then looks for the way on; if it finds none, it is locked in. All its
// choices follow from its seed. It keeps off the debug panel and the hidden target that reveals it.
#pragma once

#include "tests/game/play/monkey/Referee.h"

#include <random>

class Monkey {
public:
    struct Temper {
        bool restarts = true;
        float shareOfBattlesFoughtOut = 0.1f;   // it leaves the others within seconds
    };
    Monkey(RunningGame& game, std::uint64_t seed) : referee(game), game(game), random(seed) {}

    void MakeUpASave();   // none, or one of a player anywhere between the tutorial and the last upgrade
    void Launch();
    void Play(int battles);   // returns in the first frame of the lobby after them

    Temper temper;
    Referee referee;

private:
    struct Target {
        std::string path;
        glm::vec2 pixel{0};
    };

    void PlanVisit();
    void Fool();
    void LookForTheWayOn();

    void TapAButton();
    void TapTwiceInOneFrame();
    void Drag();
    void PutAFingerDown();
    void LoseFocus();
    void Minimise();
    void Restart();
    void ChangeAdOutcome();
    void Draw();

    void Tap(const Target& target);
    void Press(int finger, glm::vec2 pixel);
    void Lift(int finger, glm::vec2 pixel);
    std::vector<Target> Buttons(bool isReachOnly) const;
    Target AnyButton();
    glm::vec2 AnyPixel();
    glm::vec2 AnyBlockOrPixel();

    void RunFrames(int count);
    void Wait(float seconds);
    float NextFrameTime();

    int Below(std::size_t count) { return static_cast<int>(random() % count); }
    float Between(float from, float to) { return std::uniform_real_distribution(from, to)(random); }
    bool Chance(float share) { return Between(0, 1) < share; }

    RunningGame& game;
    std::mt19937_64 random;   // its own, so that its choices leave the game's chance alone

    // The plan for the present visit to a state.
    int plannedVisit = 0;
    float patience = 0;   // seconds before it looks for the way on
    bool onlyWatches = false, fightsItOut = false;

    glm::vec2 frameTimes{0};   // the shortest and the longest, for the next frames
    int framesAtThisPace = 0;
    std::map<int, glm::vec2> fingersDown;
};
