// The real engine with the game's own scene and data.
#pragma once

#include "Scripts/Commands/GameFlow.h"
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
#include "tests/TestData.h"

#include <gtest/gtest.h>

#include <string>

class FieldTest : public testing::Test {
protected:
    using Entity = VOSKFramework::Core::Entity;

    FieldTest() {
        engine::Scene::Current().Load(engine::Assets::Current().Load<engine::Prefab>("Game"));
        engine.RunFrames(1);
    }

    VOSKFramework::Core::World& World() { return VOSKFramework::Core::EntityManager::Default(); }
    template <class T> T& Single() { return *World().GetSingleComponent<T>(); }
    void Enter(std::int32_t state) {
        World().Command(Commands::ForceGameStateTransitionGlobalCommand{state});
        engine.RunFrames(1);
    }

    Entity& Make(const std::string& container) {
        using VOSKFramework::Runhost::EntityContainer;
        return VOSKFramework::Runhost::GetEntity(engine::Assets::Current().Load<EntityContainer>(container)).Init();
    }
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
        object.Add<engine::BoxCollider>().isTrigger = true;
        auto& actor = object.Add<Runhost::Actor>();
        actor.InitActorWithoutEntity();
        actor.Entity()->AddComponent<EnemyTagComponent>();
        actor.Entity()->AddVoskSystem(new Systems::HealthSystem);
        actor.InitEntity();
        actor.Entity()->GetComponent<HealthComponent>()->SetupBaseValue(health);
        return *actor.Entity();
    }
    Entity& Tower() { return *World().GetEntityBySingleComponent<Components::TowerTagComponent>(); }

    foundation::Log::Capture log;
    TemporaryFolder playersFolder;
    engine::Engine engine{{.assets = SOURCE_FOLDER "/assets",
                           .persistentFolder = playersFolder.path,
                           .size = {1080, 1920},
                           .frameTime = 1.0f / 60,
                           .seed = 7}};
};
