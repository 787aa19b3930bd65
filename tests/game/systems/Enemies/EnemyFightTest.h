// A battle of the real game in which nothing spawns, the tower stands and the hero holds his fire. Tests place enemies.
#pragma once

#include "Scripts/Commands/Combat.h"
#include "Scripts/Commands/Enemies.h"
#include "Scripts/Commands/Movement.h"
#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Enemies/SpawnComponents.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "engine/scene/Layers.h"
#include "foundation/Fields.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "game/systems/Enemies/Spawning/SpawnEnemiesSystem.h"
#include "game/systems/GameFlow/BattleControl.h"
#include "tests/game/RunningGame.h"
#include "tests/game/TestBalance.h"

#include <gtest/gtest.h>

#include <string>

// Begin has to run before the other helpers, since they need a tower and its blocks. Fill then
// gives an enemy that can still be altered before Init, while Place gives one that is already
// walking.
class EnemyFightTest : public testing::Test {
protected:
    using Entity = VOSKFramework::Core::Entity;
    using AliveEntity = VOSKFramework::Core::AliveEntity;
    static constexpr float fullHealth = 1000;   // each part of the tower has this much

    explicit EnemyFightTest(RunningGame::Settings settings = {.assets = AssetsWithTestBalance()})
        : game(std::move(settings)) {}

    void Begin(std::size_t blocks = 2, int location = 0) {
        game.Start({.location = location, .blocks = std::vector<Progress::Block>(blocks)});
        // Taken away before the battle state is entered, so that not even a first enemy comes.
        game.Single<Components::GameStateComponent>().Owner->RemoveVoskSystem<Systems::SpawnEnemiesSystem>();
        game.GoTo(Identifiers::BattleState);
        // The tower is stopped twice over, by order and by a speed of 0. A test that wants it to
        // roll must lift both.
        Systems::StopTower(game.World());
        game.Tower().GetComponent<Components::MoveSpeedComponent>()->Setup(0);
        // The range includes the number of blocks itself, because the tower has one part more than
        // it has blocks: two blocks give places 0, 1 and 2.
        for (std::size_t place = 0; place <= blocks; ++place) Health(game.Block(place)).Setup(fullHealth);
    }

    // Creates an enemy at an offset from the tower's foot, and does not initialise it.
    Entity& Fill(const std::string& container, glm::vec2 fromTower) {
        using namespace VOSKFramework::Runhost;
        const glm::vec3 position = GetPosition(game.Tower()) + glm::vec3(fromTower, 0);
        return *MakeActor(engine::Assets::Current().Load<EntityContainer>(container), nullptr, position).Entity();
    }
    // Starts a monster on the tower's road line, as the spawner would.
    Entity& Place(const std::string& container, glm::vec2 fromTower, float damage = 7) {
        // The entity is initialised first and then given its orders, so its systems are there to
        // receive them.
        Entity& enemy = Fill(container, fromTower).Init();
        enemy.Command(Commands::SetMoveCommand{true});
        enemy.Command(Commands::SetSortingCommand{100});
        // The height picks the layer: an offset of {4, 4} goes to Air, while {8, 0} goes to
        // RoadLine2. The line id set below is RoadLine2 in both cases.
        enemy.Command(Commands::SetPhysicsLayerCommand{engine::Layers::Index(fromTower.y > 0 ? "Air" : "RoadLine2")});
        enemy.GetOrAddComponent<Components::RoadLineComponent>().LineId = Identifiers::RoadLine2;
        enemy.GetComponent<Components::DamageComponent>()->Setup(damage);
        return enemy;
    }

    // Gives a component other designer values than its container has.
    template <class T> static void Redesign(const Entity& unit, std::string_view values) {
        // Reads into the component the unit already has, so T must be in its container. Call it
        // before Init if systems read the values on starting.
        foundation::ReadFields(foundation::Json::parse(values), unit.GetComponent<T>(), T::Fields(),
                               foundation::Where(unit.ID));
    }

    static Components::HealthComponent& Health(const Entity& unit) {
        return *unit.GetComponent<Components::HealthComponent>();
    }
    // Deals exactly the health that is left, through the ordinary damage command, so whatever
    // follows from a blow and a death happens as in play.
    static void Kill(Entity& unit) {
        unit.Command(Commands::DamageCommand<float>{.DamageValue = Health(unit).Value()});
    }
    // Counts from the full health that Begin gave each part, so it means nothing before Begin.
    float Lost(std::size_t place) { return fullHealth - Health(game.Block(place)).Value(); }
    // Horizontal distance only. It is positive in front of the tower and shrinks as the tower
    // rolls towards the unit.
    float Ahead(const Entity& unit) {
        return VOSKFramework::Runhost::GetPosition(unit).x - VOSKFramework::Runhost::GetPosition(game.Tower()).x;
    }

    RunningGame game;
};
