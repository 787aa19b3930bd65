// A frame of a full battle, without its picture: six armed blocks, the hero's weapon, and 300 targets that come, are
// shot at and replaced.
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "game/field/TestField.h"

#include "Scripts/Commands/Tower.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Scene.h"
#include "framework/core/EntityManager.h"
#include "framework/core/Filter.h"
#include "game/systems/Tower/TowerBuilding.h"

#include <benchmark/benchmark.h>

#include <filesystem>

using namespace VOSKFramework::Core;
using namespace Components;

namespace {

void ArmSixBlocks() {
    World& world = EntityManager::Default();
    world.Command(Commands::AddBlockToTowerCommand{});
    const auto& laser = engine::Assets::Current().Load<ActorContainer>("LaserGun");
    const Entity& tower = *world.GetEntityBySingleComponent<TowerTagComponent>();
    for (const AliveEntity& block : tower.GetComponent<TowerBlocksHolderComponent>()->Blocks)
        if (!block.Entity->GetComponent<CurrentWeaponComponent>()->Weapon.IsAlive())
            Systems::CreateWeapon(block, laser).Forget();
}

void FrameOfAFullBattle(benchmark::State& state) {
    engine::Engine engine({.assets = SOURCE_FOLDER "/assets",
                           .persistentFolder = std::filesystem::temp_directory_path() / "bench-battle",
                           .size = {270, 480},
                           .frameTime = 1.0f / 60,
                           .seed = 7});
    engine.LoadScene(0);
    while (engine.LoadProgress() < 1) engine.RunFrames(1);
    engine.RunFrames(5);
    auto& field = *engine::Scene::Current().FindFirst<TestField>();
    field.targetCount = static_cast<int>(state.range(0));
    ArmSixBlocks();
    field.Begin();
    engine.RunFrames(1200);   // until they are all there
    for (auto _ : state) engine.RunFrames(1);
    state.counters["targets"] = EntityManager::Default().GetFilter<EnemyTagComponent>().Count();
}
BENCHMARK(FrameOfAFullBattle)->Arg(0)->Arg(30)->Arg(300)->Unit(benchmark::kMillisecond)->Iterations(1800);

}   // namespace
