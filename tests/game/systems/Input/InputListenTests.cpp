/*
 * Checks which input commands reach an entity tagged as a listener, and in what order, while a
 * finger goes down, stays, moves and lifts. Two entities take part: the one from Ears turns
 * actions into commands, and the one from Listener records them. The fixture makes the listener,
 * but each test spawns Ears itself. Deliver passes on waiting input without running a frame, which
 * lets a test tell commands sent on a change from those sent per frame.
 */
#include "Scripts/Commands/Input.h"
#include "engine/input/Input.h"
#include "engine/input/InputActions.h"
#include "framework/core/commands/Commands.h"
#include "tests/game/systems/GameTest.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using namespace Commands;
using testing::ElementsAre;

namespace {

// Writes all four kinds of command into one list, so that their order across kinds and actions can
// be compared.
class Listener final
    : public SystemOf<Listener, BaseSystem, IReactCommand<InputStartedCommand>, IReactCommand<InputPerformedCommand>,
                      IReactCommand<InputCommand>, IReactCommand<InputEndedCommand>> {
public:
    void CommandReact(const InputStartedCommand& command) override { Note("started", command); }
    void CommandReact(const InputPerformedCommand& command) override { Note("performed", command); }
    void CommandReact(const InputCommand& command) override {
        Note("held", command);
        // Called after the note is taken, so the command that triggers the callback is itself in
        // the list even if the callback disposes of the sender.
        if (onHeld) onHeld();
    }
    void CommandReact(const InputEndedCommand& command) override { Note("ended", command); }
    std::vector<std::string> heard;
    std::function<void()> onHeld;

private:
    // A Fire command is noted by its bare word, a Point command with the x of its value cut to a
    // whole number, such as "started7" for a pointer at 7. Commands with another index are
    // ignored.
    template <class T> void Note(const char* what, const T& command) {
        if (command.Index == foundation::HashOfName("Fire")) heard.push_back(what);
        if (command.Index == foundation::HashOfName("Point"))
            heard.push_back(what + std::to_string(static_cast<int>(command.Context->Value().x)));
    }
};

class InputListenTest : public GameTest {
protected:
    InputListenTest() {
        Write("input/Hand", R"({"maps": [{"name": "Hand", "actions": [{"name": "Press", "follows": "Press"},
                                                                      {"name": "Where", "follows": "Position"}]}]})");
        Write("identifiers", R"({"InputIdentifier": ["Fire", "Point"]})");
        // Press is sent as Fire and Where as Point. The listener sees these identifiers and not
        // the names of the actions.
        Write("containers/Ears", R"({"components": [{"type": "InputActionsComponent", "values": {"actions": "Hand",
            "inputActionSettings": [{"ActionName": "Press", "Identifier": "Fire"},
                                    {"ActionName": "Where", "Identifier": "Point"}]}}],
            "systems": ["InputListenSystem"]})");
        Write("containers/Listener", R"({"components": ["InputListenerTagComponent"]})");
        Begin();
        Entity& entity = Fill("Listener");
        // The system is added before Init, so it is in place when the entity is initialised.
        entity.AddVoskSystem(listener);
        entity.Init();
    }
    // Takes the list and leaves an empty one, so each expectation covers what came since the
    // previous call.
    std::vector<std::string> Heard() { return std::exchange(listener->heard, {}); }

    foundation::Ref<Listener> listener = new Listener;
};

TEST_F(InputListenTest, AHeldPressIsSentInEveryFrame) {
    Entity& ears = Spawn("Ears");
    RunFrame();
    engine::Input::Current().Down(1, {7, 0});
    engine::Input::Current().Deliver();
    // The position is reported before the press, so whoever reacts to the start of Fire finds
    // Point already at 7.
    EXPECT_THAT(Heard(), ElementsAre("started7", "performed7", "started", "performed"));
    RunFrame();
    // Nothing has changed since, yet the frame sends both actions again, this time in the order of
    // inputActionSettings.
    EXPECT_THAT(Heard(), ElementsAre("held", "held7"));
    engine::Input::Current().Move(1, {8, 0});
    engine::Input::Current().Deliver();
    // Lifted at the place of the last move, so there is no further position to report. The press
    // ends, while the position, which is no press, sends no end.
    engine::Input::Current().Up(1, {8, 0});
    engine::Input::Current().Deliver();
    EXPECT_THAT(Heard(), ElementsAre("performed8", "ended"));
    // Without the sender, neither a frame nor a new touch may produce a command, although the
    // listener is still there.
    ears.Dispose();
    RunFrame();
    engine::Input::Current().Down(1, {9, 0});
    engine::Input::Current().Deliver();
    EXPECT_THAT(Heard(), ElementsAre());
}

TEST_F(InputListenTest, AnEndInTheMiddleOfAFrameSilencesTheRestOfIt) {
    Entity& ears = Spawn("Ears");
    engine::Input::Current().Down(1, {7, 0});
    // Fire is sent before Point in a frame. Disposing of the sender during "held" must therefore
    // suppress the "held7" that would follow in the same frame, and everything in later ones.
    listener->onHeld = [&] { ears.Dispose(); };
    RunFrames(2);
    EXPECT_THAT(Heard(), ElementsAre("started7", "performed7", "started", "performed", "held"));
}

// The container names the actions file but gives no identifier for Press. Filling the entity has
// to fail already, with a message that leads to the container, the action and the input file, in
// this order.
TEST_F(InputListenTest, AnActionWithoutAnIdentifierIsRefusedAtLoad) {
    Write("containers/Deaf", R"({"components": [{"type": "InputActionsComponent", "values": {"actions": "Hand"}}]})");
    // The constructor has begun a game before this container was written, so another one is begun.
    Begin();
    EXPECT_THAT([&] { Fill("Deaf"); }, testing::ThrowsMessage<foundation::DataError>(
                                           testing::ContainsRegex("Deaf.json.*Press.*input/Hand.json")));
}

}   // namespace
