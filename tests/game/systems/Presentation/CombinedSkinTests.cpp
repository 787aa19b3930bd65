/*
 * Loads a component that combines two skins, one of them missing from the skeleton, and checks
 * both the result and the complaint.
 */
#include "Scripts/Components/Presentation/Skeletons/SpineCombineSkinComponent.h"
#include "tests/game/systems/GameTest.h"

namespace {

using CombinedSkinTest = GameTest;

TEST_F(CombinedSkinTest, AnUnknownSkinIsReportedAtLoadAndPassedOver) {
    assetsFolder.Write("art/hat.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 10 10"></svg>)");
    Write("skeletons/troll", R"({"bones": {"head": {}}, "slots": {"head": {"sprite": "hat"}},
        "skins": {"hat": {"head": "hat"}}})");
    // The missing "cape" stands before "hat", so a sprite on the head slot proves that loading
    // went on past it.
    Write("containers/Troll", R"({"components": [{"type": "SpineCombineSkinComponent",
        "values": {"skeletonDataAsset": "troll", "skin": ["cape", "hat"]}}]})");
    Begin();
    const auto& skin = Spawn("Troll").GetComponent<Components::SpineCombineSkinComponent>()->CombinedSkin;
    EXPECT_TRUE(skin.sprites.contains("head"));
    // The message has to lead to the file, the component and the field.
    EXPECT_TRUE(IsLogged(R"(Troll.json: components[0].SpineCombineSkinComponent.skin names "cape")"));
}

}   // namespace
