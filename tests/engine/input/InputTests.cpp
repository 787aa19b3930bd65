/*
 * Checks the way from raw pointer events to actions. Down, Move, Up and LoseFocus only queue what
 * happened; Deliver then replays it in order to the listeners of pointerChanged and to the actions
 * of enabled maps. Write is the other way in and changes an action at once, without Deliver. Most
 * tests let Listen record an action's phases as text and compare the whole list, so a missing,
 * doubled or misplaced call shows up.
 */
#include "engine/assets/Assets.h"
#include "engine/input/Input.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <stdexcept>

using namespace engine;
using testing::ElementsAre;

namespace {

class InputTest : public testing::Test {
protected:
    InputTest() {
        std::filesystem::create_directories(root);
        // The stream is a temporary that closes at the end of this statement, so the file is
        // complete before Load reads it. "Fire" stands in both maps but only the first map gets
        // enabled, and "Move" follows no pointer, so the tests drive it through Write.
        std::ofstream(root / "input.json") << R"({"Controls": {"maps": [
            {"name": "Player", "actions": [{"name": "Fire", "follows": "Press"}, {"name": "Point", "follows": "Position"},
                                           {"name": "Move"}]},
            {"name": "Other", "actions": [{"name": "Fire", "follows": "Press"}]}]}})";
        assets = std::make_unique<Assets>(root);
        controls = &assets->Load<InputActions>("Controls");
        controls->maps[0].Enable();
    }
    ~InputTest() override { std::filesystem::remove_all(root); }

    // Writes down each phase of an action, with where "Point" is at that moment.
    void Listen(InputAction& action) {
        // The value of "Point" is read inside the callback, not after Deliver, so the text proves
        // that the position was already up to date when the phase was reported. Only its x is
        // kept, cut to a whole number.
        const auto note = [this](const char* phase) {
            return [this, phase](const InputAction& action) {
                const glm::vec2 point = controls->Find("Point")->Value();
                calls.push_back(action.Name() + " " + phase + " " + std::to_string(static_cast<int>(point.x)));
            };
        };
        subscriptions.push_back(action.Started().Subscribe(note("started")));
        subscriptions.push_back(action.Performed().Subscribe(note("performed")));
        subscriptions.push_back(action.Cancelled().Subscribe(note("cancelled")));
    }

    std::filesystem::path root =
        std::filesystem::temp_directory_path() /
        (std::string("input-test-") + testing::UnitTest::GetInstance()->current_test_info()->name());
    Input input;
    std::unique_ptr<Assets> assets;
    InputActions* controls = nullptr;
    std::vector<std::string> calls;
    // Declared last and so destroyed first, while the actions in assets and the input still exist.
    std::vector<foundation::Subscription> subscriptions;
};

TEST_F(InputTest, ATapWithinOneFrameReportsAllPhasesInOrder) {
    Listen(*controls->Find("Fire"));
    input.Down(Input::mouse, {10, 20});
    input.Up(Input::mouse, {30, 20});
    EXPECT_THAT(calls, ElementsAre());
    input.Deliver();
    // Both events arrive in one Deliver, yet each phase sees its own position: 10 from the press,
    // 30 from the release.
    EXPECT_THAT(calls, ElementsAre("Fire started 10", "Fire performed 10", "Fire cancelled 30"));
}

TEST_F(InputTest, AKeptActionGivesItsCurrentValue) {
    const InputAction* kept = nullptr;
    subscriptions.push_back(
        controls->Find("Point")->Performed().Subscribe([&](const InputAction& action) { kept = &action; }));
    input.Move(Input::mouse, {5, 5});   // no button is down
    input.Deliver();
    ASSERT_TRUE(kept);
    EXPECT_EQ(kept->Value(), glm::vec2(5, 5));
    // Nothing is assigned to the kept pointer by hand here; the value read through it must have
    // changed to (7, 8) in place.
    input.Move(Input::mouse, {7, 8});
    input.Deliver();
    EXPECT_EQ(kept->Value(), glm::vec2(7, 8));
}

TEST_F(InputTest, ActionsFollowTheFirstFingerAndOthersOnlyPoint) {
    std::vector<int> ids;
    subscriptions.push_back(
        input.pointerChanged.Subscribe([&](const PointerEvent& event) { ids.push_back(event.id); }));
    Listen(*controls->Find("Fire"));
    input.Down(700, {10, 0});
    input.Down(800, {20, 0});
    input.Move(800, {21, 0});
    input.Up(700, {11, 0});
    input.Move(800, {22, 0});
    input.Down(900, {30, 0});   // the second finger is still down, this one is the next to be followed
    input.Up(900, {30, 0});
    // A second release of the same finger has no effect: eight calls give only seven ids below.
    // Listeners get small ids instead of the window's 700, 800 and 900, and id 1 is given out
    // again once 700 is up.
    input.Up(900, {30, 0});
    input.Deliver();
    EXPECT_THAT(calls, ElementsAre("Fire started 10", "Fire performed 10", "Fire cancelled 11", "Fire started 30",
                                   "Fire performed 30", "Fire cancelled 30"));
    EXPECT_THAT(ids, ElementsAre(1, 2, 2, 1, 2, 1, 1));
}

TEST_F(InputTest, APointerGoesUpWithTheWindowsFocus) {
    Listen(*controls->Find("Fire"));
    std::vector<bool> lost;
    subscriptions.push_back(
        input.pointerChanged.Subscribe([&](const PointerEvent& event) { lost.push_back(event.isLost); }));
    input.Down(1, {10, 0});
    input.LoseFocus();
    // LoseFocus has already released the pointer, so this adds no third event.
    input.Up(1, {10, 0});   // the window reports it all the same
    input.Deliver();
    EXPECT_EQ(calls.back(), "Fire cancelled 10");
    EXPECT_THAT(lost, ElementsAre(false, true));
}

TEST_F(InputTest, ACancelledActionTellsALostPointerFromARelease) {
    std::vector<bool> lost;
    subscriptions.push_back(
        controls->Find("Fire")->Cancelled().Subscribe([&](const InputAction& fire) { lost.push_back(fire.IsLost()); }));
    input.Down(1, {10, 0});
    input.LoseFocus();
    // A new press after the loss must clear the mark, so that its ordinary release reports false.
    input.Down(1, {10, 0});
    input.Up(1, {10, 0});
    input.Deliver();
    EXPECT_THAT(lost, ElementsAre(true, false));
}

TEST_F(InputTest, ADisabledActionIsSilentAndFindTakesTheFirstOfAName) {
    InputAction& other = controls->maps[1].actions[0];
    EXPECT_NE(controls->Find("Fire"), &other);
    EXPECT_EQ(controls->Find("Jump"), nullptr);
    Listen(other);
    input.Down(1, {10, 0});
    input.Deliver();
    EXPECT_THAT(calls, ElementsAre());
}

TEST_F(InputTest, AnOnScreenControlWritesAnAction) {
    InputAction& move = *controls->Find("Move");
    Listen(move);
    input.Write("Move", {0.5f, 0});
    // An unchanged value reports nothing. The four writes thus give started and performed,
    // nothing, performed, and cancelled on the return to zero. The 0 in each text is the x of
    // "Point", which never moves here.
    input.Write("Move", {0.5f, 0});
    input.Write("Move", {1, 0});
    EXPECT_EQ(move.GetPhase(), InputAction::Phase::Performed);
    input.Write("Move", {0, 0});
    EXPECT_EQ(move.GetPhase(), InputAction::Phase::Waiting);
    EXPECT_THAT(calls, ElementsAre("Move started 0", "Move performed 0", "Move performed 0", "Move cancelled 0"));
}

TEST_F(InputTest, AListenerThatThrowsIsLoggedAndTheOthersStillHear) {
    foundation::Log::Capture log;
    InputAction& fire = *controls->Find("Fire");
    // Subscribed before Listen, so the throw comes ahead of the recording listener. That one must
    // still hear started, and performed must follow: two calls, with one log entry under the
    // action's name.
    subscriptions.push_back(fire.Started().Subscribe([](const InputAction&) { throw std::runtime_error("tripped"); }));
    Listen(fire);
    input.Down(1, {10, 0});
    input.Deliver();
    EXPECT_EQ(calls.size(), 2u);
    ASSERT_EQ(log.entries.size(), 1u);
    EXPECT_EQ(log.entries[0].object, "Fire");
}

}   // namespace
