// Entity packing on the entities of a running battle.
#include "Scripts/Components/Weapons/LaserFxPrefabHolderComponent.h"
#include "foundation/PackedFields.h"
#include "framework/core/serialization/EntitySerializeExtentions.h"
#include "framework/core/serialization/ResolversMap.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/containers/SerializeExtentions.h"
#include "tests/game/RunningGame.h"

#include <gtest/gtest.h>

using namespace VOSKFramework::Core;

namespace {

// Turns entities into `EntityResolver` records and back, and checks that the result is either the
// same entity or fails with an error. The first test packs the living entities of a battle into
// bytes and rebuilds them in a second world, so that the battle's own world is left alone. The
// later tests start copies, containers and single systems from records, where an exception is a
// fair outcome.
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
        // Packing the rebuilt entity again compares all that a record holds at once, with no list
        // of fields to keep up to date.
        EXPECT_EQ(pack(rebuilt), bytes) << entity->ID;
        EXPECT_NO_THROW(rebuilt.Dispose()) << entity->ID;
    }
    game.Run(1);
    EXPECT_EQ(game.Complaints(), "");
}

// The copy is made through a record, so its holder has no prefab to make the effect from and must
// throw a `DataError`.
TEST(PackedBattle, ACopyThatLacksItsPrefabFailsToStartWithAnError) {
    RunningGame game;
    game.Start();
    Entity& copy = CopyEntity(*game.Single<Components::LaserFxPrefabHolderComponent>().Owner);
    EXPECT_THROW(copy.GetComponent<Components::LaserFxPrefabHolderComponent>()->InitOnDemand(), foundation::DataError);
    copy.Dispose();
}

// A record holds no asset, view or actor, so many of them can't start. Those must say so.
class PackedStart : public testing::Test {
protected:
    static void StartOrThrow(Entity& entity, const std::function<void()>& start) {
        foundation::Log::Guard(entity.ID, start);
        // A guard of its own, so that the entity is disposed of even after a start that threw.
        foundation::Log::Guard(entity.ID, [&] { entity.Dispose(); });
        EntityManager::Default().EndFrame();
    }

    // Declared first, so that it listens before the engine and the manager are made and until both
    // are gone.
    foundation::Log::Capture log;
    engine::Engine engine{{.assets = SOURCE_FOLDER "/assets", .size = {90, 160}}};
    EntityManager manager;
};

TEST_F(PackedStart, EachRebuiltContainerStartsOrThrows) {
    for (const auto* const container : engine::Assets::Current().LoadAll<VOSKFramework::Runhost::EntityContainer>()) {
        Entity& rebuilt = GetEntityFromResolver(VOSKFramework::Runhost::GetEntityResolver(*container));
        StartOrThrow(rebuilt, [&] { rebuilt.Init(); });
    }
    // Shows that some start did fail and said so; otherwise the loop would prove nothing about
    // errors.
    EXPECT_TRUE(log.Has("is missing"));
}

TEST_F(PackedStart, EachSystemLoadedIntoALiveEntityStartsOrThrows) {
    for (const SystemInfo* const type : listedSystems) {
        // Both lists have to exist, though empty: the system is pushed through `Systems` below,
        // and the empty `Components` leaves it without the ones it may need.
        EntityResolver record{.Systems{std::in_place}, .Components{std::in_place}};
        const foundation::Ref<BaseSystem> system = type->Create();
        record.Systems->push_back(EntityManager::ResolversMap().GetSystemContainer(*system));
        // Started before the load, so the system joins an entity that is already running.
        Entity& live = Entity::Get(type->Name).Init();
        StartOrThrow(live, [&] { LoadEntityFromResolver(live, record, true); });
    }
    EXPECT_TRUE(log.Has("is missing"));
}

}   // namespace
