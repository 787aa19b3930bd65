// The real game on data with one mistake in it. It must say what is wrong and not crash, and a battle goes on without
// the part that has the mistake.
#include "foundation/Fields.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"
#include "tests/game/CopyOfAssets.h"
#include "tests/game/RunningGame.h"

#include <gmock/gmock.h>

using testing::HasSubstr;

namespace {

// Damages one file in a copy of the assets, plays from the start into a battle and looks for a
// certain text in the log. A test first calls `Change` or `TakeOut`, which rewrite a JSON file in
// the copy, and only then `Play`, which starts the game on it. The damage is of three kinds: a
// component taken out, a system added to a container that lacks what it needs, and a container
// that refers to itself.
class DamagedAssets : public testing::Test {
protected:
    void Change(const std::string& file, const std::function<void(foundation::Json&)>& change) const {
        foundation::Json json = foundation::ReadJsonFile(assets.path / file, foundation::Where(file));
        change(json);
        assets.Write(file, json.dump());
    }

    // Takes a component out of a container, or a behaviour out of a prefab's root.
    void TakeOut(const std::string& type, const std::string& file) const {
        Change(file, [&](foundation::Json& json) {
            auto& entries = json[json.contains("components") ? "components" : "behaviours"];
            // An entry that is no object has no `type`, and asking it for one would throw.
            const auto isIt = [&](const foundation::Json& entry) { return entry.is_object() && entry["type"] == type; };
            // Exactly one entry must go: with none or two, the data would not have the one mistake
            // that the case is about. A failure here leaves only this lambda, so `Change` still
            // writes the file.
            ASSERT_EQ(std::erase_if(entries.get_ref<foundation::Json::array_t&>(), isIt), 1u);
        });
    }

    // Returns the errors of the way into a battle, as far as the game gets.
    std::string Play() {
        // The steps share one guard, so a start that fails skips the way to the battle, and the
        // complaints are still read below.
        foundation::Log::Guard("the start", [&] {
            game.Start({.blocks = {{.weapon = "LaserGun"}, {}}});
            game.Run(0.5f);
            game.GoTo(Identifiers::BattleState);
        });
        game.Run(0.5f);
        return game.Complaints();
    }

    // Must stay above `game`, whose options take `assets.path`. Members are destroyed in reverse
    // order, so the copy also outlives the game.
    CopyOfAssets assets;
    RunningGame game{{.size = {90, 160}, .frameTime = 0.1f, .assets = assets.path}};
};

// `type` is also the name of the test case, so two omissions can't share one. `error` gives the
// path as the log does, without the folders between: damage in containers/Game/GameLogic.json is
// reported as containers/GameLogic.json.
struct Omission {
    std::string type, file, error;
};

class AnOmission : public DamagedAssets, public testing::WithParamInterface<Omission> {};

TEST_P(AnOmission, IsNamedInTheLog) {
    TakeOut(GetParam().type, GetParam().file);
    EXPECT_THAT(Play(), HasSubstr(GetParam().error));
}

INSTANTIATE_TEST_SUITE_P(
    DamagedAssets, AnOmission,
    testing::Values(Omission{"TowerPrefabHolderComponent", "containers/Game/GameLogic.json",
                             "containers/GameLogic.json lacks TowerPrefabHolderComponent"},
                    Omission{"BuyWeaponButtonPrefabComponent", "containers/UI/Lobby/BlockWeaponButtonsWidget.json",
                             "containers/BlockWeaponButtonsWidget.json lacks BuyWeaponButtonPrefabComponent"},
                    Omission{"Actor", "prefabs/UI/Lobby/BuyWeaponButton.json",
                             "names \"BuyWeaponButton\", whose root has no Actor"},
                    Omission{"SoundVolumeComponent", "containers/Game/Player.json", "a SoundVolumeComponent"},
                    Omission{"LaserLineMonoComponent", "prefabs/Effects/LaserAttackFxView.json",
                             "prefabs/LaserAttackFxView.json needs a LaserLineMonoComponent"}),
    [](const auto& omission) { return omission.param.type; });

class APartThatCannotStart : public DamagedAssets, public testing::WithParamInterface<const char*> {};

TEST_P(APartThatCannotStart, CostsOnlyItself) {
    Change(GetParam(), [](foundation::Json& json) { json["systems"].push_back("SawUltimateAttackSystem"); });
    Play();
    // Some of the damaged containers, such as the enemy's, are needed only once the battle runs,
    // so it gets five more seconds before the log is read.
    game.Run(5);
    EXPECT_THAT(game.Complaints(), HasSubstr("SawUltimateAttackSystem needs"));
    EXPECT_EQ(game.State(), Identifiers::BattleState);
    for (const RunningGame::Entity* const entity : game.World().Entities) {
        const bool isSeen = entity->IsAlive && entity->ContainsMask<Components::ActorProviderComponent>();
        // A part that failed must not stay in the scene half started. Entities that are dead or
        // have no actor pass; a living one with an actor passes only if its start was completed.
        EXPECT_TRUE(!isSeen || entity->IsInited) << entity->NameInLog() << " stands about";
    }
}

// There is no name generator here, so gtest numbers the cases from 0: BulletButchProjectile is
// case 1.
INSTANTIATE_TEST_SUITE_P(DamagedAssets, APartThatCannotStart,
                         testing::Values("containers/Weapons/LaserGun.json",
                                         "containers/Weapons/BulletButchProjectile.json",
                                         "containers/Abilities/GrenadeAbility.json",
                                         "containers/Abilities/SlowDownAbility.json",
                                         "containers/Purchases/BuySawWeaponToBlock.json",
                                         "containers/Enemies/SatyrContainer.json", "containers/Game/AdsManager.json"));

TEST_F(DamagedAssets, AContainerThatMakesItselfIsNamedInTheLog) {
    // Making the widget would now call for another of the same widget, without end. If no entry
    // matched, the file would stay as it was and the expected error would be absent.
    Change("containers/UI/Lobby/BlockWeaponButtonsWidget.json", [](foundation::Json& json) {
        for (foundation::Json& entry : json["components"])
            if (entry.is_object() && entry["type"] == "BuyWeaponButtonPrefabComponent")
                entry["values"]["ActorContainer"] = "BlockWeaponButtonsWidget";
    });
    EXPECT_THAT(Play(), HasSubstr("containers/BlockWeaponButtonsWidget.json can't start"));
}

}   // namespace
