/*
 * Checks how the UI manager opens, places, orders, groups and closes windows, using small windows
 * that the tests write as JSON. A window is described through Add, Begin then starts the engine
 * and loads the blueprints, and only after that can it be shown. Requests go in as commands to the
 * world or as direct calls to the manager, whose tasks also hand back the window or the error.
 * Most results are read with WindowsOn, which ends the frame first and so sees what is left of all
 * commands given in it.
 */
#include "Scripts/Components/UI/CanvasComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/ui/Button.h"
#include "foundation/Fields.h"
#include "framework/engine-binding/containers/BluePrints.h"
#include "game/systems/UI/UISystem.h"
#include "tests/game/systems/UI/UITest.h"

using namespace Commands;
using namespace Components;
using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using Systems::UISystem;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

namespace {

// No blueprint is added for the window called unknown, so it stands for one that the manager
// cannot open.
constexpr auto lobby = Identifiers::LobbyUI_UIIdentifier, battle = Identifiers::BattleWindow_UIIdentifier,
               pauseWindow = Identifiers::PauseWindow_UIIdentifier, lose = Identifiers::LoseWindow_UIIdentifier,
               map = Identifiers::GlobalMapWindow_UIIdentifier, unknown = Identifiers::WinWindow_UIIdentifier;

class UISystemTest : public UITest {
protected:
    struct Window {
        std::string name, group, canvas;
        int priority = 0;
    };

    // The priorities and groups here are what the expected orders below rest on: two HUD windows
    // of priority 10, a map of 20 without a group, and a popup of 0 on its own canvas.
    UISystemTest() {
        Add({.name = "LobbyUI", .group = "HUD", .priority = 10});
        Add({.name = "BattleWindow", .group = "HUD", .priority = 10});
        Add({.name = "GlobalMapWindow", .priority = 20});
        Add({.name = "PauseWindow", .group = "Popups", .canvas = "PopupsCanvas"});
    }

    // Writes the three files that make up a window: the container of its entity, the prefab of its
    // view and the blueprint that joins them. All carry the window's name, and its identifier is
    // that name plus "_UIIdentifier". Call it before Begin, which is when the blueprints are
    // loaded.
    void Add(const Window& window) {
        const std::string type = window.name + "_UIIdentifier";
        const Json groups = {{"Groups", window.group.empty() ? Json::array() : Json::array({window.group})}};
        const auto entry = [](const char* type, Json values) { return Json{{"type", type}, {"values", values}}; };
        Write("containers/" + window.name,
              Json{{"components",
                    {entry("UITagComponent", {{"ViewType", type}}), entry("UIGroupTagComponent", groups),
                     entry("UIPriorityIndexComponent", {{"Priority", window.priority}}),
                     entry("ViewReferenceComponent", {{"ViewReference", window.name}})}},
                   {"systems", {"HideUISystem", "CloseButtonSystem"}}}
                  .dump());
        Json view = Json::parse(R"({"behaviours": [{"type": "RectTransform"}, {"type": "Button"},
            {"type": "UIAccessMonoComponent", "values": {"Buttons": [{"UIAccessIdentifier": "Close", "Value": ""}]}}]})");
        view["behaviours"].push_back(entry("UIActor", {{"actorContainer", window.name}}));
        Write("prefabs/" + window.name, view.dump());
        Json bluePrint{{"UIType", type}, {"UIActor", window.name}, {"Container", window.name}, {"Groups", groups}};
        // Without this key the window goes to the main canvas.
        if (!window.canvas.empty()) bluePrint["AdditionalCanvasIdentifier"] = window.canvas;
        Write("UIBluePrints/" + window.name, bluePrint.dump());
    }

    static UISystem& Manager() { return *World().GetSingleSystem<UISystem>(); }
    // While the manager's entity has this tag, commands wait instead of being carried out.
    static bool IsBusy() { return Manager().Owner->ContainsMask<UIBusyTagComponent>(); }
    static void Show(std::int32_t window) { World().Command(ShowUICommand{window}); }
    static void Hide(std::int32_t window) { World().Command(HideUICommand{window}); }

    // The windows on a canvas once this frame has ended, from the bottom up.
    std::vector<std::string> WindowsOn(const std::string& canvas = "") {
        // Each call moves the game on by one frame, so two calls in a row do not look at the same
        // moment.
        RunFrames(1);
        std::vector<std::string> names;
        for (const auto& child : Find(canvas)->Children())
            if (child->Get<UIActor>()) names.push_back(child->Name());
        return names;
    }

    // Takes the result without waiting for it, so it suits only tasks that have already ended by
    // the time they are returned. An empty text means that nothing was thrown.
    template <class T> static std::string ErrorOf(foundation::Task<T> task) {
        try {
            task.await_resume();
        } catch (const std::exception& error) {
            return error.what();
        }
        return "";
    }
};

TEST_F(UISystemTest, PlacesEachWindowOnItsCanvasOrElseOnTheMainOne) {
    Add({.name = "LoseWindow", .canvas = "LoadingCanvas"});
    Begin();
    // LoseWindow names a canvas that does not exist and falls back to the main one when shown by
    // command. The unknown window must add nothing to either canvas.
    for (const auto window : {pauseWindow, lose, unknown}) Show(window);
    EXPECT_THAT(WindowsOn("Popups"), ElementsAre("PauseWindow"));
    EXPECT_THAT(WindowsOn(), ElementsAre("LoseWindow"));
    EXPECT_EQ(World().GetSingleComponent<MainCanvasTagComponent>()->AdditionalCanvases.size(), 1u);
}

TEST_F(UISystemTest, OpensAWindowOnceUnlessMoreAreAskedFor) {
    Begin();
    std::vector<Entity*> loaded;
    ShowUICommand show{lobby, [&](Entity& window) { loaded.push_back(&window); }};
    World().Command(show);
    // The second command opens nothing new, but its callback still runs and receives the window
    // that is already open.
    World().Command(show);
    EXPECT_THAT(WindowsOn(), ElementsAre("LobbyUI"));
    ASSERT_EQ(loaded.size(), 2u);
    EXPECT_EQ(loaded[0], loaded[1]);

    show.MultyView = true;
    World().Command(show);
    EXPECT_THAT(WindowsOn(), ElementsAre("LobbyUI", "LobbyUI"));
    // One hide closes one of the two copies, and it is the one opened first that goes.
    Hide(lobby);
    EXPECT_THAT(WindowsOn(), ElementsAre("LobbyUI"));
    EXPECT_FALSE(IsAlive(loaded[0]));
}

TEST_F(UISystemTest, ObeysTheLastOfAShowAndAHideInOneFrame) {
    Begin();
    Show(lobby);
    // Hiding cancels the show of the same frame. Further down the order is reversed, and the
    // window must be there once at the end.
    Hide(lobby);
    EXPECT_THAT(WindowsOn(), IsEmpty());
    Show(lobby);
    RunFrames(1);
    Hide(lobby);
    Show(lobby);
    EXPECT_THAT(WindowsOn(), ElementsAre("LobbyUI"));
}

TEST_F(UISystemTest, CarriesOutWaitingCommandsInTheirOrder) {
    Begin();
    // Sets the tag by hand to hold the manager in its busy state, so that the three shows pile up.
    Manager().Owner->AddComponent<UIBusyTagComponent>();
    Show(lobby);
    Show(battle);
    Show(battle);
    EXPECT_THAT(WindowsOn(), IsEmpty());
    Manager().Owner->RemoveComponent<UIBusyTagComponent>();
    // The manager is free again, but the shows have not been carried out yet. Were this hide to
    // run at once, it would find no lobby, and the waiting show would then open one that stays.
    Hide(lobby);   // must not overtake the show that still waits
    EXPECT_THAT(WindowsOn(), ElementsAre("BattleWindow"));
}

TEST_F(UISystemTest, PutsANewWindowBelowThoseOfAtLeastItsPriority) {
    Begin();
    // Lobby (10) comes first, and the map (20) goes on top as nothing has 20 or more. Battle (10)
    // then goes below the lobby, because an equal priority also counts as at least its own.
    for (const auto window : {lobby, map, battle}) Show(window);
    EXPECT_THAT(WindowsOn(), ElementsAre("BattleWindow", "LobbyUI", "GlobalMapWindow"));
}

TEST_F(UISystemTest, StaysUsableAfterAFailedShow) {
    Add({.name = "LoseWindow", .group = "Popups", .canvas = "LoadingCanvas"});
    // This blueprint refers to a view that was never written. Loading must log that and go on,
    // leaving its window without a usable blueprint.
    Write("UIBluePrints/Broken", R"({"UIType": "WinWindow_UIIdentifier", "UIActor": "Missing"})");
    Begin();
    EXPECT_TRUE(IsLogged("Missing"));
    EXPECT_THAT(ErrorOf(Manager().ShowUI(unknown)), HasSubstr("we dont have blue print for this ui"));
    // A direct call reports the missing canvas to its caller as an error.
    EXPECT_THAT(ErrorOf(Manager().ShowUI(lose)), HasSubstr("We dont have additional canvas"));
    // The group holds PauseWindow, whose canvas exists, and LoseWindow, whose canvas does not. The
    // error reaches the caller, yet PauseWindow must still open.
    EXPECT_THAT(ErrorOf(Manager().ShowUIGroup({true, Identifiers::Popups})), HasSubstr("additional canvas"));
    EXPECT_THAT(WindowsOn("Popups"), ElementsAre("PauseWindow")) << "the group's window behind the broken one";
    // A failure that left the tag behind would keep later commands waiting for good.
    EXPECT_FALSE(IsBusy());

    // The callback throws after its window has opened, so battle stays, and the lobby that follows
    // must not be held up by it.
    World().Command(ShowUICommand{battle, [](Entity&) { throw std::runtime_error("a faulty callback"); }});
    Show(lobby);
    EXPECT_THAT(WindowsOn(), UnorderedElementsAre("BattleWindow", "LobbyUI"));
}

TEST_F(UISystemTest, HandsOutWindowsToThoseWhoAwaitThem) {
    Begin();
    // The result is taken at once, with no frame in between, so the window has to be complete when
    // the request returns.
    Entity* const requested = World().Request<foundation::Task<Entity*>>(ShowUICommand{lobby}).await_resume();
    EXPECT_EQ(requested, Manager().TryGetFromCurrentUI(lobby));
    EXPECT_EQ(Manager().ShowUI(lobby).await_resume(), requested);
    // With needInit off, the caller gets an entity that has not been initialised. The call after
    // it leaves the default and gets one that has.
    EXPECT_FALSE(Manager().ShowUI(map, {.needInit = false}).await_resume()->IsInited);
    // The canvas given in the call counts although the blueprint of battle names none, which is
    // why battle turns up among the popups below.
    EXPECT_TRUE(Manager()
                    .ShowUI(battle, {.additionalCanvas = Identifiers::PopupsCanvas, .ispoolable = true})
                    .await_resume()
                    ->IsInited);
    // The command passed along is handed to the new window, which hides itself on it. PauseWindow
    // is therefore missing from the popups one frame later.
    Manager().ShowUI(HideUICommand{}, pauseWindow).Forget();   // the context reaches the window
    EXPECT_THAT(WindowsOn("Popups"), ElementsAre("BattleWindow"));
}

TEST_F(UISystemTest, ShowsAGroupInPlaceOfAllOtherWindows) {
    Begin();
    for (const auto window : {lobby, map, pauseWindow}) Show(window);
    int membersWhenLoaded = 0;
    // The lobby is already open and only battle has to be added. The callback may run only when
    // both are members, so the count it sees is 2 and not 1.
    World().Command(UIGroupCommand{true, Identifiers::HUD,
                                   [&] { membersWhenLoaded = Manager().GetGroup(Identifiers::HUD).Count(); }});
    EXPECT_EQ(membersWhenLoaded, 2);
    EXPECT_THAT(WindowsOn(), UnorderedElementsAre("LobbyUI", "BattleWindow"));
    EXPECT_THAT(WindowsOn("Popups"), IsEmpty());

    // Here the hide command goes to the members of the group as their context, and both close
    // again.
    Manager().ShowUIGroup({true, Identifiers::HUD}, HideUICommand{}).Forget();
    EXPECT_THAT(WindowsOn(), IsEmpty());
}

TEST_F(UISystemTest, HidesOnlyTheMembersOfAGroup) {
    Begin();
    for (const auto window : {lobby, battle, map}) Show(window);
    World().Command(UIGroupCommand{false, Identifiers::HUD});
    EXPECT_THAT(WindowsOn(), ElementsAre("GlobalMapWindow"));
}

TEST_F(UISystemTest, OpensAndClosesWindowsByButtonsAndActions) {
    Write("prefabs/Open", R"({"behaviours": [{"type": "Button"},
        {"type": "OpenWindowButtonMonoComponent", "values": {"identifier": "LobbyUI_UIIdentifier"}}]})");
    Write("prefabs/Close", R"({"behaviours": [{"type": "Button"}, {"type": "CloseButtonMonoComponent"}]})");
    Begin();
    // The click asks for the lobby just as a command would. Battle then goes below it for its
    // equal priority, and the map with its 20 ends on top.
    Make("Open").Get<engine::Button>()->OnClick();
    Show(battle);
    ActionBluePrint showMap;
    foundation::ReadValue(
        Json::parse(R"({"type": "ShowHideUIAction", "values": {"UIIdentifier": "GlobalMapWindow_UIIdentifier"}})"),
        showMap, foundation::Where("test"));
    showMap->Action(*Manager().Owner);
    EXPECT_THAT(WindowsOn(), ElementsAre("BattleWindow", "LobbyUI", "GlobalMapWindow"));

    // The button on the window itself is the one its view lists under "Close".
    Find("LobbyUI")->Get<engine::Button>()->OnClick();
    engine::SceneObject& close = Make("Close");
    // The close button has to sit inside the window before it is clicked, since it carries no
    // identifier and can tell its window only by its place in the scene.
    close.SetParent(Find("BattleWindow"));
    close.Get<engine::Button>()->OnClick();
    EXPECT_THAT(WindowsOn(), ElementsAre("GlobalMapWindow"));
}

}   // namespace
