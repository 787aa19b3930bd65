// Entity packing on the entities of a running battle.
#include "Scripts/Components/Weapons/LaserFxPrefabHolderComponent.h"
#include "foundation/PackedFields.h"
#include "framework/core/serialization/EntitySerializeExtentions.h"
#include "tests/game/RunningGame.h"

#include <gtest/gtest.h>

using namespace VOSKFramework::Core;

namespace {

TEST(PackedBattle, EveryEntityComesBackInAnotherWorldAndTheBattleGoesOn) {
    RunningGame game;
    game.Start({.gold = 500, .blocks = {{.weapon = "Saw"}}}, Identifiers::BattleState);
    game.Run(3);
    World& other = EntityManager::AddWorld();
    other.Init();

    const auto pack = [](const Entity& entity) { return foundation::Pack(EntityResolver().GetEntityResolver(entity)); };
    for (const auto& entity : game.World().Entities) {
        if (!entity->IsAlive) continue;
        const foundation::Bytes bytes = pack(*entity);
        Entity& rebuilt = GetEntityFromResolver(foundation::Unpack<EntityResolver>(bytes), other.Index());
        EXPECT_EQ(pack(rebuilt), bytes) << entity->ID;
        EXPECT_NO_THROW(rebuilt.Dispose()) << entity->ID;
    }
    game.Run(1);
    EXPECT_EQ(game.Complaints(), "");
}

TEST(PackedBattle, ACopyThatLacksItsPrefabFailsToStartWithAnError) {
    RunningGame game;
    game.Start();
    Entity& copy = CopyEntity(*game.Single<Components::LaserFxPrefabHolderComponent>().Owner);
    EXPECT_THROW(copy.GetComponent<Components::LaserFxPrefabHolderComponent>()->InitOnDemand(), foundation::DataError);
    copy.Dispose();
}

}   // namespace
