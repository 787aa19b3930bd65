// The real game on its first location, without lobby or battle: tests start the tower and place enemies themselves.
#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Tower/TowerStateComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/input/Input.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "game/systems/Combat/HealthSystem.h"
#include "game/systems/Enemies/Spawning/SpawnEnemiesSystem.h"
#include "game/systems/GameFlow/ScreenChangeSystem.h"
#include "game/systems/Tower/SpawnTowerSystem.h"
#include "tests/TestData.h"
#include "tests/game/RunningGame.h"
#include "tests/game/TestBalance.h"

#include <gtest/gtest.h>

#include <string>

// The constructor takes the running logic apart, so what happens afterwards is up to the test:
// Enter a state to have the tower built, then place enemies relative to it with Enemy.
class FieldTest : public testing::Test {
protected:
    using Entity = VOSKFramework::Core::Entity;

    // The location is loaded. From there on no state does anything, but for the one that builds the tower.
    FieldTest() {
        Entity& logic = *Single<Components::GameStateComponent>().Owner;
        logic.ForEachSystem([&](VOSKFramework::Core::BaseSystem& system) {
            // The cast finds the state systems by their common base, so a newly added state is
            // halted too without being listed here.
            if (dynamic_cast<Systems::BaseGameStateSystem*>(&system)) logic.RemoveVoskSystem(system);
        });
        logic.RemoveVoskSystem<Systems::SpawnEnemiesSystem>();
        logic.RemoveVoskSystem<Systems::ScreenChangeSystem>();   // it would take the halted states for a load
        // With the states gone, the loading screen is put away by hand, and one frame lets that
        // take effect.
        World().Command(Commands::HideUICommand{Identifiers::LoadingScreen_UIIdentifier});
        engine.RunFrames(1);
        // Added after the loop above, which clears out state systems, so that this one survives
        // and can build the tower when its state is entered.
        logic.AddVoskSystem(new Systems::SpawnTowerSystem);
    }

    VOSKFramework::Core::World& World() { return game.World(); }
    template <class T> T& Single() { return game.Single<T>(); }
    // Forces the change whatever the current state is, and runs one frame so that it has happened
    // when the call returns.
    void Enter(std::int32_t state) {
        World().Command(Commands::ForceGameStateTransitionGlobalCommand{state});
        engine.RunFrames(1);
    }

    Entity& Make(const std::string& container) {
        using VOSKFramework::Runhost::EntityContainer;
        return VOSKFramework::Runhost::GetEntity(engine::Assets::Current().Load<EntityContainer>(container)).Init();
    }
    // Describes a saved tower block for a test. The third value grows with the level, so level 3
    // gives 30. Without a weapon name the block gets empty weapon data, and weaponLevel is
    // ignored.
    Components::BlockData Block(int level, const char* weapon = nullptr, int weaponLevel = 1) {
        using foundation::HashOfName;
        return {HashOfName("TowerBlock"), level, 10 * level,
                weapon ? Components::WeaponData{HashOfName(weapon), weaponLevel, 0} : Components::WeaponData{}};
    }
    // Creates an enemy that stands still at the given offset from the tower.
    Entity& Enemy(glm::vec2 fromTower, float health = 10) {
        using namespace Components;
        engine::SceneObject& object = engine::Scene::Current().Create("Enemy");
        object.SetLayer(engine::Layers::Index("RoadLine2"));
        object.GetTransform().SetPosition(GetPosition(Tower()) + glm::vec3(fromTower, 0));
        // A trigger reports what touches it without pushing back, so the enemy stays where it was
        // put.
        object.Add<engine::BoxCollider>().isTrigger = true;
        auto& actor = object.Add<Runhost::Actor>();
        // The entity is put together in steps: an actor with a bare entity, then the tag and the
        // health system, and InitEntity last, so that the system starts along with the entity.
        actor.InitActorWithoutEntity();
        actor.Entity()->AddComponent<EnemyTagComponent>();
        actor.Entity()->AddVoskSystem(new Systems::HealthSystem);
        actor.InitEntity();
        // No health component is added here by hand, so it may be asked for only after the health
        // system is in place and the entity initialised.
        actor.Entity()->GetComponent<HealthComponent>()->SetupBaseValue(health);
        return *actor.Entity();
    }
    Entity& Tower() { return game.Tower(); }

    // The order of these members matters, as they are initialised from top to bottom: log refers
    // into game, and LoadLocation needs a finished game to start.
    RunningGame game{{.size = {1080, 1920}, .assets = AssetsWithTestBalance()}};
    foundation::Log::Capture& log = game.log;
    engine::Engine& engine = LoadLocation();

private:
    engine::Engine& LoadLocation() {
        // Stops at the loading state, so neither lobby nor battle has begun when the constructor
        // removes the states.
        game.Start({}, Identifiers::LoadLocationState);
        return game.Engine();
    }
};
