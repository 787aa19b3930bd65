// The whole field, as it is played: by touches alone.
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "game/field/TestField.h"

#include "Scripts/Components/Economy/ResourceComponents.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Presentation/MainCameraComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "Scripts/Components/Weapons/LaserComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "engine/Engine.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/Filter.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <string>
#include <vector>

using namespace VOSKFramework::Core;
using namespace Components;

namespace {

class TestFieldTest : public testing::Test {
protected:
    TestFieldTest() {
        // The scene loads over several frames, so the engine has to run until the progress reaches
        // 1. Five more frames let the field set itself up.
        engine.LoadScene(0);
        while (engine.LoadProgress() < 1) engine.RunFrames(1);
        engine.RunFrames(5);
    }

    Core::World& World() { return EntityManager::Default(); }
    template <class T> T& Single() { return *World().GetSingleComponent<T>(); }
    Entity& Tower() { return *World().GetEntityBySingleComponent<TowerTagComponent>(); }

    // What the blocks carry, from the bottom up; the hero is the last one.
    std::vector<std::string> Column() {
        std::vector<std::string> column;
        for (const AliveEntity& block : Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks) {
            const Entity* const weapon = block.Entity->GetComponent<CurrentWeaponComponent>()->Weapon.Get();
            // A block without a weapon gives an empty text, so it keeps its place in the column.
            column.emplace_back(weapon ? weapon->ContainerID() : "");
        }
        return column;
    }
    glm::vec2 OnBlock(std::size_t place) {
        const Entity& block = *Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks[place].Get();
        // Aims half a unit above the block's position. The result is in screen pixels, which is
        // what the input functions take.
        return Single<MainCameraComponent>().Camera->WorldToScreen(GetPosition(block) + glm::vec3(0, 0.5f, 0));
    }

    // A pixel of the picture by its place in reference units from the top left.
    static glm::vec2 At(float x, float y) { return glm::vec2(x, 1920 - y) / 2.0f; }
    // Imitates a finger. Each of the ten moves gets a frame of its own, so the game sees the block
    // travel, and the last move already lies on the target before the finger lifts.
    void Drag(glm::vec2 from, glm::vec2 to) {
        auto& input = Input::Current();
        input.Down(1, from);
        engine.RunFrames(2);
        for (int step = 1; step <= 10; ++step) {
            input.Move(1, glm::mix(from, to, static_cast<float>(step) / 10));
            engine.RunFrames(1);
        }
        input.Up(1, to);
        engine.RunFrames(2);
    }
    // Down and up both arrive before the next frame, so one frame has to handle the whole tap.
    void Tap(glm::vec2 place) {
        Input::Current().Down(1, place);
        Input::Current().Up(1, place);
        engine.RunFrames(1);
    }

    // The world's list may hold nulls and dead entities, so its size would not do as a count.
    std::ptrdiff_t Entities() { return std::ranges::count_if(World().Entities, &IsThere); }
    static bool IsThere(const Entity* entity) { return entity && entity->IsAlive; }
    // Serves only to compare two moments. It looks below each active object in turn, so a renderer
    // may be counted more than once.
    static std::size_t Views() {
        std::size_t count = 0;
        for (const auto& object : Scene::Current().Objects())
            if (object->IsActive()) count += object->GetAllBelow<Renderer>(Search::ActiveOnly).size();
        return count;
    }
    int Beams() { return World().GetFilter<LaserFxComponent>().Count(); }
    int Targets() { return World().GetFilter<EnemyTagComponent>().Count(); }

    // Declared before the engine, so it records from the engine's construction to its destruction.
    foundation::Log::Capture log;
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "test-field-test";
    // The window is half the reference picture of 1080 by 1920 in each direction, which is why At
    // divides by 2.
    engine::Engine engine{{.assets = SOURCE_FOLDER "/assets",
                           .persistentFolder = folder,
                           .size = {540, 960},
                           .frameTime = 1.0f / 60,
                           .seed = 7}};
};

using Column = std::vector<std::string>;

TEST_F(TestFieldTest, IsPlayedFromTheFirstBlockToTheLastTarget) {
    // Inside the fixture, Column means the method, so the type needs the "::". The extra brackets
    // keep the commas of the list from splitting the macro's arguments.
    ASSERT_EQ(Column(), (::Column{"Saw", "LaserGun", "PlasmaGun", "", "LaserGun", "ShootgunContainer"}));
    // Dropping a block on its neighbour makes the two change places.
    Drag(OnBlock(0), OnBlock(1));
    EXPECT_EQ(Column(), (::Column{"LaserGun", "Saw", "PlasmaGun", "", "LaserGun", "ShootgunContainer"}));
    // Dropping the empty block on this spot removes it from the tower. Those above it move down
    // one place, and the gold then stands at 20.
    Drag(OnBlock(3), At(116, 1388));
    EXPECT_EQ(Column(), (::Column{"LaserGun", "Saw", "PlasmaGun", "LaserGun", "ShootgunContainer"}));
    EXPECT_EQ(Single<PlayerGoldComponent>().Value(), 20);
    // The counts wait a second, so that nothing from the drags is still in motion. They are the
    // measure for the end of the test.
    engine.RunFrames(60);
    const auto entities = Entities();
    const auto views = Views();

    const float start = GetPosition(Tower()).x;
    // Reference units count down from the top and pixels up from the bottom, so this tap lands on
    // (270, 138).
    Tap(At(540, 1644));
    engine.RunFrames(600);
    EXPECT_GT(GetPosition(Tower()).x, start + 5);
    EXPECT_GT(Targets(), 0);

    struct Button {
        float x;
        int price;
    };
    // Each button is tried first with two units too few, then with 90, which covers the highest
    // price of 80.
    for (const auto& [x, price] : {Button{146, 15}, Button{444, 30}, Button{684, 50}, Button{924, 80}}) {
        auto& energy = Single<PlayerEnergyComponent>();
        energy.SetValue(price - 2);
        Tap(At(x, 1742));
        // Energy keeps growing by itself, so the check is for at least this much. The price of 15
        // is tried with 13, and a sale would take the value well below that.
        EXPECT_GE(energy.Value(), price - 2) << "too dear";
        energy.SetValue(90);
        Tap(At(x, 1742));
        // The tolerance of 1 leaves room for the energy gained during the frame of the tap: 90 -
        // 15 gives about 75.
        EXPECT_NEAR(energy.Value(), 90 - price, 1);
        // Four seconds for the ability to play out before the next button is pressed.
        engine.RunFrames(240);
    }

    // With no targets wanted, the field can run empty. The loop gives the weapons up to 90 seconds
    // for the rest and stops as soon as none is left.
    Scene::Current().FindFirst<TestField>()->targetCount = 0;
    for (int second = 0; second < 90 && Targets() > 0; ++second) engine.RunFrames(60);
    EXPECT_EQ(Targets(), 0);
    // The last shots and effects get four more seconds to disappear before the counts are compared
    // with those from before the start.
    engine.RunFrames(240);
    EXPECT_EQ(Beams(), 0);
    EXPECT_EQ(Entities(), entities);
    EXPECT_EQ(Views(), views);
    EXPECT_FALSE(log.Has(foundation::Log::Level::Error, ""));
}

}   // namespace
