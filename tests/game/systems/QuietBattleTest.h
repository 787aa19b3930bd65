// The real game in a battle without waves, where only the test places enemies and deals damage.
#pragma once

#include "Scripts/Commands/Combat.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/GameFlow/BattleComponents.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "tests/game/RunningGame.h"
#include "tests/game/TestBalance.h"

#include <gmock/gmock.h>

class QuietBattleTest : public testing::Test {
protected:
    using Entity = VOSKFramework::Core::Entity;

    QuietBattleTest() {
        game.Start({.blocks = {{}}}, Identifiers::BattleState);
        for (Entity* const holder : game.AllWith<Components::BattleInProgressGlobalTagComponent>())
            holder->RemoveComponent<Components::BattleInProgressGlobalTagComponent>();
        game.RunFrames(3);
        for (Entity* const enemy : game.AllWith<Components::EnemyTagComponent>()) enemy->VoskDestroy();
    }

    // Far enough ahead that no weapon reaches it.
    Entity& Spawn(const std::string& name) {
        const auto& container = engine::Assets::Current().Load<VOSKFramework::Runhost::EntityContainer>(name);
        return VOSKFramework::Runhost::MakeActor(container, nullptr, {40, -2.5f, 0}).Entity()->Init();
    }

    static void Hit(Entity& unit, float damage) { unit.Command(Commands::DamageCommand<float>{.DamageValue = damage}); }

    RunningGame game{{.assets = AssetsWithTestBalance()}};
};
