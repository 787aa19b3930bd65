/*
 * Throws random input at the game to find out whether it breaks or gets stuck. Play plans each
 * visit to a state, then acts and waits in turn until enough battles have been visited. While
 * patience lasts, the acts are drawn by weight; after that it looks for a button that leads on,
 * and fails if none helps in time. Touches begin and end in Press and Lift, which keep fingersDown
 * in step with the input, and RunFrames has the referee check after each frame. The referee's
 * count of visits shows when a plan is out of date.
 */
#include "tests/game/play/monkey/Monkey.h"

#include "Scripts/Components/Tower/DraggingComponents.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "engine/scene/Scene.h"
#include "engine/service/Services.h"
#include "engine/ui/Button.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

#include <algorithm>

using namespace Components;
using foundation::Clock;

namespace {

constexpr float longestFight = 400, longestSearch = 120;   // seconds
// Separate fingers let a drag with the second go on while a tap uses the first and the third rests
// through both.
constexpr int firstFinger = 1, secondFinger = 2, restingFinger = 3;

// The buttons that lead to the next state, or out of a window. The first one within reach is the best.
constexpr std::string_view waysOn[] = {"close", "Leave", "Next", "Start", "Close", "BackButton", "SkipButton", "Pause"};

std::string PathOf(const SceneObject& object) {
    return (object.Parent() ? PathOf(*object.Parent()) + "/" : "") + object.Name();
}

// Without a slash rfind gives npos, and npos + 1 wraps to 0, so the whole path is compared.
bool IsNamed(std::string_view path, std::string_view name) { return path.substr(path.rfind('/') + 1) == name; }

std::string TextOf(glm::ivec2 pixel) { return std::to_string(pixel.x) + "," + std::to_string(pixel.y); }

// Only the front hit counts, so a button covered by something else is not found. The search goes
// up from the object that was hit, so a label leads to its button.
const Button* ButtonAt(glm::vec2 pixel) {
    std::vector<RectTransform*> hits;
    engine::Canvases::Current().Raycast(pixel, hits);
    return hits.empty() ? nullptr : hits.front()->Object().GetAbove<Button>();
}

}   // namespace

// ---- the course of a run ----------------------------------------------------------------------------

void Monkey::MakeUpASave() {
    if (Chance(0.25f)) return;
    const bool isStrong = Chance(0.4f);
    Progress progress{.gold = Below(Chance(0.5f) ? 300 : 100'000), .location = Below(5), .energyLevel = Below(40)};
    // A strong save has six blocks, and its draw of 3 leaves out the empty fourth name, so each
    // block is armed. Another save has 0 to 6 blocks, of which one in four is bare on average.
    for (int count = isStrong ? 6 : Below(7); count > 0; --count) {
        constexpr const char* weapons[] = {"Saw", "PlasmaGun", "LaserGun", ""};
        progress.blocks.push_back({.level = isStrong ? 5 : 1 + Below(5),
                                   .weapon = weapons[Below(isStrong ? 3 : 4)],
                                   .weaponLevel = isStrong ? 3 : 1 + Below(3),
                                   .weaponStage = Below(5),
                                   .sellCost = Below(500)});
    }
    game.Write(progress);
}

void Monkey::Launch() {
    // Fingers from before the launch are forgotten and not lifted, or the new game would get the
    // end of touches it never saw begin.
    fingersDown.clear();
    game.Launch();
    referee.NoteLaunch();
}

void Monkey::Play(int battles) {
    // Counted from the visits so far: after 3 visits, Play(2) runs until there have been 5 and the
    // game waits to start another battle.
    const int lastBattle = referee.VisitsTo(Identifiers::BattleState) + battles;
    while (referee.VisitsTo(Identifiers::BattleState) < lastBattle ||
           game.State() != Identifiers::WaitForStartBattleState) {
        if (plannedVisit != referee.Visits()) PlanVisit();
        // With a patience of 40 this fails after 160 seconds in one state, 120 of them spent
        // looking for the way on.
        if (referee.SecondsInState() > patience + longestSearch) referee.Fail("the player is locked in");
        if (referee.SecondsInState() > patience)
            LookForTheWayOn();
        else if (!onlyWatches)
            Fool();
        // A wait of 0 runs no frame, so the next act follows at once. The long waits of up to 3
        // seconds are for a battle that is fought out, and only while game time moves.
        Wait(Chance(0.3f) ? 0 : Between(0, fightsItOut && Clock::DeltaTime() > 0 ? 3 : 0.5f));
    }
    while (!fingersDown.empty()) Lift(fingersDown.begin()->first, fingersDown.begin()->second);
}

void Monkey::PlanVisit() {
    plannedVisit = referee.Visits();
    // Cleared for each visit, because the cases below set only the flag that concerns them.
    onlyWatches = fightsItOut = false;
    switch (game.State()) {
        case Identifiers::BattleState:
            fightsItOut = Chance(temper.shareOfBattlesFoughtOut);
            patience = fightsItOut ? longestFight : Between(0, 15);
            break;
        case Identifiers::WaitForStartBattleState:
        case Identifiers::LoseState:
            patience = Between(0, 10);
            break;
        default:   // such a state must end without help, too
            onlyWatches = Chance(0.4f);
            patience = 40;
    }
}

void Monkey::Fool() {
    using Act = void (Monkey::*)();
    constexpr std::pair<Act, int> weights[] = {{&Monkey::TapAButton, 110},
                                               {&Monkey::TapTwiceInOneFrame, 50},
                                               {&Monkey::Drag, 40},
                                               {&Monkey::PutAFingerDown, 16},
                                               {&Monkey::LoseFocus, 8},
                                               {&Monkey::Minimise, 6},
                                               {&Monkey::ChangeAdOutcome, 16},
                                               {&Monkey::Draw, 3},
                                               {&Monkey::Restart, 1}};
    int total = 0;
    for (const auto& [act, weight] : weights) total += weight;
    // The weights add up to 250. A draw of 130 goes to 20 after the first act and to -30 after the
    // second, so TapTwiceInOneFrame is called. Restart gets only the draw 249.
    int draw = Below(total);
    for (const auto& [act, weight] : weights)
        if ((draw -= weight) < 0) return (this->*act)();
}

// Where none of the usual buttons is within reach, the tutorial wants something else, and fooling finds it.
void Monkey::LookForTheWayOn() {
    // The names form the outer loop, so their order decides and not that of the scene: with Next
    // and Start both in reach, Next is tapped.
    const std::vector<Target> buttons = Buttons(true);
    for (const std::string_view name : waysOn)
        for (const Target& button : buttons)
            if (IsNamed(button.path, name)) return Tap(button);
    Fool();
}

// ---- what it does -----------------------------------------------------------------------------------

void Monkey::TapAButton() { Tap(AnyButton()); }

// With one finger after the other, or with two at once; on one button, or on two.
void Monkey::TapTwiceInOneFrame() {
    const Target first = AnyButton(), second = Chance(0.4f) ? first : AnyButton();
    const bool isAtOnce = Chance(0.5f);
    referee.Note("tap " + first.path + (isAtOnce ? " together with " : " and then ") + second.path);
    // No frame runs between these touches, so the game meets the whole sequence in the single
    // frame at the end.
    Press(firstFinger, first.pixel);
    if (!isAtOnce) Lift(firstFinger, first.pixel);
    Press(secondFinger, second.pixel);
    if (isAtOnce) Lift(firstFinger, first.pixel);
    Lift(secondFinger, second.pixel);
    RunFrames(1);
}

// Moves or sells a block, or aims. A second finger may tap, or the focus may go, on the way.
void Monkey::Drag() {
    const auto* const sellArea = game.World().GetSingleComponent<SellAreaInfoComponent>();
    const glm::vec2 from = AnyBlockOrPixel();
    const glm::vec2 to =
        sellArea && Chance(0.15f) ? game.PixelOf(glm::vec3(sellArea->SellBounds.Centre(), 0)) : AnyBlockOrPixel();
    referee.Note("drag from " + TextOf(from) + " to " + TextOf(to));
    Press(secondFinger, from);
    // Each step first runs 0 to 2 frames, so several moves can fall into one. With 4 steps the
    // finger goes a quarter of the way each time and ends on the target. A tap on the way uses the
    // first finger and leaves this one alone.
    for (int step = 1, steps = 1 + Below(8); step <= steps; ++step) {
        RunFrames(Below(3));
        if (Chance(0.05f)) TapAButton();
        if (Chance(0.02f)) LoseFocus();
        Input::Current().Move(secondFinger, glm::mix(from, to, static_cast<float>(step) / static_cast<float>(steps)));
    }
    RunFrames(Below(2));
    Lift(secondFinger, to);
    RunFrames(1);
}

// The finger stays through whatever comes next, until this is called again.
void Monkey::PutAFingerDown() {
    // The entry in fingersDown makes this a switch: one call presses, the next one lifts. If Press
    // refuses the place, there is no entry, and the next call tries to press again.
    if (fingersDown.contains(restingFinger)) {
        referee.Note("lift the resting finger");
        return Lift(restingFinger, Chance(0.7f) ? fingersDown[restingFinger] : AnyPixel());
    }
    const glm::vec2 pixel = Chance(0.5f) ? AnyButton().pixel : AnyBlockOrPixel();
    referee.Note("rest a finger on " + TextOf(pixel));
    Press(restingFinger, pixel);
}

void Monkey::LoseFocus() {
    referee.Note("lose the focus");
    game.Engine().SetFocus(false);
    RunFrames(Below(10));
    game.Engine().SetFocus(true);
}

void Monkey::Minimise() {
    referee.Note("minimise");
    // Focus goes before the pause and comes back after it. A restart may happen in between, so
    // each line asks for the engine anew instead of keeping a reference.
    game.Engine().SetFocus(false);
    game.Engine().SetPaused(true);
    RunFrames(Below(3));
    if (Chance(0.05f)) Restart();
    game.Engine().SetPaused(false);
    game.Engine().SetFocus(true);
}

// Restarts are rare in a long fight, or none would reach its end.
void Monkey::Restart() {
    // In a fight to the end four of five restarts are refused, which brings the odds of a drawn
    // act being one from 1 in 250 down to 1 in 1250.
    if (!temper.restarts || (fightsItOut && Chance(0.8f))) return;
    referee.Note("restart");
    Launch();
}

void Monkey::ChangeAdOutcome() {
    using enum engine::AdSettings::Outcome;
    constexpr engine::AdSettings choices[] = {
        {AskPlayer}, {AskPlayer},  {AskPlayer},    {Finished},
        {Closed},    {NoneLoaded}, {DisplayError}, {DisplayError, engine::AdError::ActivitiesNotKept}};
    // The draw is even over eight entries, so repeats act as weights: AskPlayer comes up three
    // times in eight. The noted number is the index in this table, so reordering it changes what a
    // note means.
    const int choice = Below(std::size(choices));
    referee.Note("advertisements end in way " + std::to_string(choice));
    engine::Services::Current().ads.settings = choices[choice];
}

// Without a window nothing else runs the code that draws.
void Monkey::Draw() {
    referee.Note("draw");
    game.SavePicture(game.Folder() / "monkey.png");
}

// ---- fingers ----------------------------------------------------------------------------------------

void Monkey::Tap(const Target& target) {
    referee.Note("tap " + target.path);
    Press(firstFinger, target.pixel);
    // With 0 frames the press and the lift fall into the same frame.
    RunFrames(Below(3));
    Lift(firstFinger, target.pixel);
    RunFrames(1);
}

void Monkey::Press(int finger, glm::vec2 pixel) {
    // The button is looked up for drags and random pixels as well, so the barred ones are not
    // pressed by chance. Leave is barred only until patience runs out in a fight to the end,
    // because LookForTheWayOn may need it then. A refused finger is not entered in fingersDown, so
    // its Lift does nothing.
    const Button* const button = ButtonAt(pixel);
    const std::string_view name = button ? std::string_view(button->Object().Name()) : "";
    if (name == "HiddenTarget" || name == "Debug" ||
        (name == "Leave" && fightsItOut && referee.SecondsInState() < patience))
        return;
    fingersDown[finger] = pixel;
    Input::Current().Down(finger, pixel);
}

void Monkey::Lift(int finger, glm::vec2 pixel) {
    if (fingersDown.erase(finger)) Input::Current().Up(finger, pixel);
}

std::vector<Monkey::Target> Monkey::Buttons(bool isReachOnly) const {
    std::vector<Target> targets;
    for (const auto& top : Scene::Current().Objects())
        for (const Button* const button : top->GetAllBelow<Button>(engine::Search::ActiveOnly)) {
            const auto corners = RectTransform::Of(button->Object())->WorldCorners();
            // Two opposite corners give the middle. ButtonAt must find this same button there,
            // which rules out a covered one.
            const glm::vec2 pixel = (corners[0] + corners[2]) / 2.0f;
            if (!isReachOnly || (button->IsUsable() && ButtonAt(pixel) == button))
                targets.push_back({PathOf(button->Object()), pixel});
        }
    return targets;
}

// Mostly a button that can be pressed; else one that may be locked or covered, or any place at all.
Monkey::Target Monkey::AnyButton() {
    // About 64 in 100 draws ask for reachable buttons (0.85 times 0.75) and 21 for all active
    // ones. The rest take a random pixel, as does a scene without a fitting button.
    const std::vector<Target> buttons = Chance(0.15f) ? std::vector<Target>() : Buttons(Chance(0.75f));
    if (!buttons.empty()) return buttons[Below(buttons.size())];
    const glm::vec2 pixel = AnyPixel();
    return {TextOf(pixel), pixel};
}

glm::vec2 Monkey::AnyPixel() {
    // On a picture 1000 pixels wide, x runs from -50 to 1050.
    const glm::vec2 share{Between(-0.05f, 1.05f), Between(-0.05f, 1.05f)};   // a mouse may leave the window
    return share * engine::Canvases::Current().PictureSize();
}

glm::vec2 Monkey::AnyBlockOrPixel() {
    const auto* const tower = game.World().GetComponentFromSingleTag<TowerTagComponent, TowerBlocksHolderComponent>();
    if (!tower || tower->Blocks.empty() || Chance(0.3f)) return AnyPixel();
    const Entity* const block = tower->Blocks[Below(tower->Blocks.size())].Get();
    return block ? game.PixelOfBlock(*block) : AnyPixel();
}

// ---- time -------------------------------------------------------------------------------------------

void Monkey::RunFrames(int count) {
    for (; count > 0; --count) {
        game.Engine().RunFrame(NextFrameTime());
        referee.CheckFrame();
    }
}

// A new state cuts the wait short, so that its first frames get their touches too.
void Monkey::Wait(float seconds) {
    // Unscaled time lets the wait end even while the game's own time stands still.
    const double end = Clock::UnscaledTime() + seconds;
    while (Clock::UnscaledTime() < end && plannedVisit == referee.Visits()) RunFrames(1);
}

// Most frames are long, because game time is cheapest that way.
float Monkey::NextFrameTime() {
    // A drawn count of 5 gives six frames at one pace: this one and five more. The paces are in
    // milliseconds, so {16, 17} becomes 0.016 to 0.017 seconds.
    if (--framesAtThisPace < 0) {
        constexpr glm::vec2 paces[] = {{1, 1}, {1, 8}, {16, 17}, {1, 100}, {1, 100}, {60, 100}, {100, 100}, {100, 100}};
        frameTimes = paces[Below(std::size(paces))] / 1000.0f;
        framesAtThisPace = Below(40);
    }
    return Between(frameTimes.x, frameTimes.y);
}
