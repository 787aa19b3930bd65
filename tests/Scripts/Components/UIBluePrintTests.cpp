/*
 * Loads UI blueprints from a small asset folder that the test writes to the temporary directory.
 * One blueprint must give its type and groups as hashes of their names, and the other must be
 * refused with a DataError.
 */
#include "Scripts/Components/UI/UIBluePrint.h"

#include "foundation/Fields.h"
#include "foundation/Files.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <gtest/gtest.h>

#include <filesystem>

using namespace Components;

namespace {

TEST(UIBluePrint, NamesAWindowItsViewAndItsGroups) {
    const auto root = std::filesystem::temp_directory_path() / "ui-blueprint-test";
    const auto write = [&](const std::string& name, const std::string& text) {
        std::filesystem::create_directories((root / name).parent_path());
        foundation::WriteFile(root / name, text);
    };
    // Popups is declared too, so that the group check can ask for a known group that Lobby does
    // not list.
    write("identifiers.json", R"({"UIIdentifier": ["Lobby"], "UIGroupIdentifier": ["HUD", "Popups"]})");
    write("prefabs/Window.json", R"({"behaviours": [{"type": "UIActor"}]})");
    write("prefabs/Block.json", R"({"behaviours": [{"type": "Actor"}]})");
    write("UIBluePrints/Lobby.json", R"({"UIActor": "Window", "UIType": "Lobby", "Groups": {"Groups": ["HUD"]}})");
    // Block holds an Actor where Window holds a UIActor.
    write("UIBluePrints/Wrong.json", R"({"UIActor": "Block", "UIType": "Lobby"})");
    {
        // The inner block ends the assets, and with them the use of lobby, before the folder is
        // removed.
        engine::Assets assets(root);
        const UIBluePrint& lobby = assets.Load<UIBluePrint>("Lobby");
        EXPECT_EQ(lobby.UIType, foundation::HashOfName("Lobby"));
        EXPECT_TRUE(lobby.Groups.IsHaveGroupIndex(foundation::HashOfName("HUD")));
        EXPECT_FALSE(lobby.Groups.IsHaveGroupIndex(foundation::HashOfName("Popups")));
        EXPECT_THROW(assets.Load<UIBluePrint>("Wrong"), foundation::DataError);
    }
    std::filesystem::remove_all(root);
}

}   // namespace
