/*
 * Checks worlds, their filters and look-ups, and the manager that owns them, with small entities
 * built in the tests. The fixture sets up a manager and works in its default world, while the
 * manager's own tests build one by hand, because they remove worlds or end the manager itself.
 * Much of what is checked is put off until World::EndFrame, where filters, listeners and queued
 * commands catch up, so a typical test makes a change, looks at the old state, ends the frame and
 * looks again. The journal is one string shared by the whole program, so tests that read it clear
 * it first.
 */
#include "foundation/Random.h"
#include "framework/core/EntityManager.h"
#include "framework/core/Injected.h"
#include "framework/core/components/CachedEntitiesGlobalHolderComponent.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/core/systems/RemoveComponentWorldSystem.h"
#include "tests/framework/core/TestTypes.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using namespace Components;
using namespace Commands;
using foundation::Ref;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct WorldTest : testing::Test {
    WorldTest() { journal.clear(); }

    // Adds the listed components in the order written and then initialises, so Init finds them in
    // place. Inside the fixture this name hides the free Live of the test types.
    template <class... T> Entity& Live(std::string_view id = "Enemy") {
        Entity& entity = Entity::Get(id);
        (entity.AddComponent<T>(), ...);
        return entity.Init();
    }
    // Joins the IDs in the order of the walk, so with one-letter IDs a single string shows both
    // which entities the filter holds and how they are ordered.
    static std::string Names(EntitiesFilter& filter) {
        std::string names;
        for (const Entity& entity : filter) names += entity.ID;
        return names;
    }

    // Must stay above world: members are initialised in the order they are declared, and Default()
    // needs a manager that already exists.
    EntityManager manager;
    World& world = EntityManager::Default();
};

// ---- filters ----------------------------------------------------------------------------------------------

TEST_F(WorldTest, AFilterFollowsAtTheEndOfTheFrameOrWhenAsked) {
    Entity& a = Live<HealthComponent, ItemTagComponent>("a");
    EntitiesFilter& filter =
        world.GetFilter(Filter::Get<HealthComponent, ItemTagComponent>(), Filter::Get<IsDeadTagComponent>());
    // The same types in another order must lead to the same filter object, not to a second one
    // with equal content.
    EXPECT_EQ(&filter,
              &world.GetFilter(Filter::Get<ItemTagComponent, HealthComponent>(), Filter::Get<IsDeadTagComponent>()));
    Filter health = Filter::Get<HealthComponent>();
    // The mask has one type, so position 1 is past its end. What lies there must not count when
    // masks are compared, or the world would make a second filter for the same question.
    health.Set(1, foundation::HashOfName("ItemTagComponent"));   // beyond its Lenght
    EXPECT_EQ(&world.GetFilter(health), &world.GetFilter<HealthComponent>());
    EXPECT_EQ(Names(filter), "a");
    EXPECT_TRUE(filter.IncludeMaskContains<HealthComponent>() && filter.ExcludeMaskContains<IsDeadTagComponent>());

    Live<HealthComponent, ItemTagComponent>("b");
    // "b" matches already, but the filter still shows its last state until it is forced to update.
    EXPECT_EQ(Names(filter), "a");
    filter.ForceUpdateFilter();
    EXPECT_EQ(Names(filter), "ab");

    Live<HealthComponent, ItemTagComponent>("c");
    // The excluded tag pushes "a" out at the same frame's end that lets "c" in: "ab" becomes "bc".
    a.AddComponent<IsDeadTagComponent>();
    world.EndFrame();
    EXPECT_EQ(Names(filter), "bc");
    EXPECT_EQ(filter.FirstOrDefault([](const Entity& entity) { return entity.ID == "c"; })->ID, "c");

    filter.FirstOrDefault()->Dispose();
    EXPECT_EQ(Names(filter), "c") << "the dead are skipped at once";
    EXPECT_EQ(filter.Count(), 2) << "but counted until the update";
    world.EndFrame();
    EXPECT_EQ(filter.Count(), 1);
}

// Changes the filter from inside its own walk. At "b" the walk loses one entity behind it and one
// ahead, and gains "e"; the outer loop must go on to "d" without reading a place that has moved.
TEST_F(WorldTest, AFilterMayChangeWhileItIsWalked) {
    EntitiesFilter& filter = world.GetFilter<HealthComponent>();
    Entity& a = Live<HealthComponent>("a");
    Live<HealthComponent>("b");
    Entity& c = Live<HealthComponent>("c");
    Live<HealthComponent>("d");
    world.EndFrame();
    std::string seen;
    for (Entity& entity : filter) {
        seen += entity.ID;
        if (entity.ID != "b") continue;
        a.Dispose();
        c.RemoveComponent<HealthComponent>();
        Live<HealthComponent>("e");
        filter.ForceUpdateFilter();
        // A new walk sees the updated content at once, even with the outer one still running.
        EXPECT_EQ(Names(filter), "bde");
        EXPECT_EQ(filter[1].ID, "d");   // positions pass over the places that the walk keeps empty
        // Three entities are left, "b", "d" and "e", so position 3 is the first one out of range.
        EXPECT_THROW(filter[3], std::out_of_range);
    }
    // "c" is skipped because it left before its turn, and "e" is not visited because it joined
    // after this walk began.
    EXPECT_EQ(seen, "abd");
    EXPECT_EQ(filter.ToArray().size(), 3u);
}

TEST_F(WorldTest, AFilterAgreesWithAFullSearchAfterManyChanges) {
    // A fixed seed repeats the same run, so a failure can be stepped through again.
    foundation::Random::Seed(5);
    EntitiesFilter& filter = world.GetFilter(Filter::Get<HealthComponent>(), Filter::Get<ItemTagComponent>());
    std::vector<AliveEntity> links;
    for (int frame = 0; frame < 200; ++frame) {
        links.push_back(&Live<HealthComponent>());
        for (int i = 0; i < 5; ++i) {
            Entity* const entity =
                links[static_cast<std::size_t>(foundation::Random::Range(0, static_cast<int>(links.size())))].Get();
            // The link gives null once its entity was disposed, even if the pool has since used
            // the object for another. Such a pick is simply lost, so a frame makes at most five
            // changes.
            if (!entity) continue;
            switch (foundation::Random::Range(0, 4)) {
                case 0:
                    entity->Dispose();
                    break;
                case 1:
                    entity->GetOrAddComponent<ItemTagComponent>();
                    break;
                case 2:
                    // The entity may have no such tag, here or in the case below; removing a
                    // missing component has to change nothing.
                    entity->RemoveComponent<ItemTagComponent>();
                    break;
                case 3:
                    entity->RemoveComponent<HealthComponent>();
                    break;
            }
        }
        world.EndFrame();
        // The expected list comes from a plain search through the world's entities, which shares
        // nothing with the filter's own bookkeeping. The order is left out of the comparison.
        std::vector<Entity*> expected;
        for (Entity* const entity : world.Entities)
            if (IsAlive(entity) && entity->ContainsMask<HealthComponent>() && !entity->ContainsMask<ItemTagComponent>())
                expected.push_back(entity);
        ASSERT_THAT(filter.ToArray(), testing::UnorderedElementsAreArray(expected));
    }
}

TEST_F(WorldTest, AFilterDropsAnEntityThatEndsBeforeInit) {
    Entity& entity = Entity::Get("planned");
    entity.AddComponent<HealthComponent>();
    EntitiesFilter& filter = world.GetFilter<HealthComponent>();
    // A filter made now takes in an entity that has its component but was not initialised yet.
    EXPECT_EQ(Names(filter), "planned");
    entity.Dispose();
    for (int frame = 0; frame < 2; ++frame) world.EndFrame();
    // Takes entities until the pool hands out the same object again. A leftover entry in the
    // filter would now point at a living entity and show up as "next", although that has no
    // HealthComponent.
    while (&Entity::Get("next") != &entity) {
    }
    EXPECT_EQ(Names(filter), "");
}

// ---- singles and look-ups ---------------------------------------------------------------------------------

TEST_F(WorldTest, HasOneComponentOfASingleType) {
    EXPECT_EQ(world.GetSingleComponent<LeaderComponent>(), nullptr);
    Entity& first = Live<LeaderComponent>("first");
    Entity& second = Live<LeaderComponent>("second");
    // The second entity's component was refused, so the look-up still gives the one that came
    // first.
    EXPECT_EQ(world.GetSingleComponent<LeaderComponent>(), first.GetComponent<LeaderComponent>());
    EXPECT_EQ(world.GetEntityBySingleComponent(foundation::HashOfName("LeaderComponent")), &first);
    EXPECT_EQ(EntityManager::TryGetWorld<LeaderComponent>(), &world);

    second.Dispose();
    EXPECT_TRUE(world.IsHaveSingleComponent<LeaderComponent>()) << "a refused one takes nothing along";
    EXPECT_EQ(EntityManager::TryGetEntityByComponents<LeaderComponent>(), &first);
    // Removing the accepted component frees the place, even though its entity lives on.
    first.RemoveComponent<LeaderComponent>();
    EXPECT_FALSE(world.IsHaveSingleComponent<LeaderComponent>());
    EXPECT_EQ(EntityManager::TryGetWorld<LeaderComponent>(), nullptr);
}

TEST_F(WorldTest, FindsTheLivingSystemOfAType) {
    Entity& first = Live("first");
    Entity& second = Live("second");
    // These references keep both systems in memory after they leave their entities, so the answers
    // below depend on the world's look-up and not on a freed object.
    const Ref<Systems::HealthSystem> a = new Systems::HealthSystem, b = new Systems::HealthSystem;
    first.AddVoskSystem(a);
    EXPECT_EQ(world.GetSingleSystem<Systems::HealthSystem>(), a.get());
    second.AddVoskSystem(b);
    EXPECT_EQ(world.GetSingleSystem<Systems::HealthSystem>(), a.get());
    first.RemoveVoskSystem(*a);
    // With the first system gone, the look-up has to move on to the other one that is still on a
    // living entity.
    EXPECT_EQ(world.GetSingleSystem<Systems::HealthSystem>(), b.get());
    second.Dispose();
    EXPECT_EQ(world.GetSingleSystem<Systems::HealthSystem>(), nullptr);
}

TEST_F(WorldTest, FindsASystemByItsBaseOrInterface) {
    const Ref<Systems::HealthSystem> health = new Systems::HealthSystem;
    // Asked before there is such a system, so that an empty answer remembered from this call would
    // make the next look-up fail.
    EXPECT_EQ(world.GetSingleSystem<IReactCommand<HealCommand>>(), nullptr);
    Entity& entity = Live();
    entity.AddVoskSystem(health);
    EXPECT_EQ(world.GetSingleSystem<IReactCommand<HealCommand>>(), health.get());
    using Base = Reacting<BaseSystem, IUpdatable, IReactCommand<HealCommand>>;
    EXPECT_EQ(world.GetSingleSystem<Base>(), health.get());

    // The added world gets index 1, next to the default world at 0. The system moves with its
    // entity, so the old world must forget it and the new one must find it, here by its base type.
    entity.SetWorld(EntityManager::AddWorld());
    EXPECT_EQ(world.GetSingleSystem<IReactCommand<HealCommand>>(), nullptr);
    EXPECT_EQ(EntityManager::GetSingleSystem<Base>(1), health.get());
}

TEST_F(WorldTest, FindsAnEntityByItsPresentGuid) {
    Entity& entity = Live();
    // A copy, because GenerateGuid replaces the entity's own value and the old one is still needed
    // for the second look-up.
    const foundation::Guid old = entity.GUID;
    EXPECT_EQ(world.TryGetEntityByID(old), &entity);
    entity.GenerateGuid();
    EXPECT_EQ(world.TryGetEntityByID(old), nullptr);
    EXPECT_EQ(EntityManager::TryGetEntityByID(entity.GUID), &entity);
}

// ---- the end of the frame -----------------------------------------------------------------------------------

class WatchingSystem final : public SystemOf<WatchingSystem, BaseSystem, IReactEntity> {
public:
    void EntityReact(Entity& entity, bool isAdded) override {
        journal += (isAdded ? "+" : "-") + entity.ID + " ";
        // Makes an entity while listeners are being told, to show that the news about it waits for
        // the next frame.
        if (isAdded && entity.ID == "first") Entity::Get("late").Init();
    }
};

TEST_F(WorldTest, TellsListenersOfEntitiesOnceWithTheFramesEnd) {
    Live("watcher").AddVoskSystem(new WatchingSystem);
    world.EndFrame();
    // Drops what was written while the watcher itself was settling in.
    journal.clear();
    Live("first");
    // Made and disposed within one frame, yet both events are reported, in that order.
    Live("brief").Dispose();
    EXPECT_EQ(journal, "");
    world.EndFrame();
    EXPECT_EQ(journal, "+first +brief -brief ");
    journal.clear();
    world.EndFrame();
    EXPECT_EQ(journal, "+late ") << "what a listener changes belongs to the next frame";

    const Ref<WatchingSystem> guest = new WatchingSystem;   // on no entity
    for (const bool listens : {true, false}) {
        world.AddEntityListener(*guest, listens);
        journal.clear();
        Live("seen");
        world.EndFrame();
        // While the guest listens, the watcher and the guest both write "+seen "; once it is taken
        // off, the watcher's entry is left.
        EXPECT_EQ(journal, listens ? "+seen +seen " : "+seen ");
    }
}

TEST_F(WorldTest, DestroysAndChangesEntitiesWhenTheFrameIsOver) {
    Entity& doomed = Live<HealthComponent>("doomed");
    Entity& kept = Live<HealthComponent>("kept");
    const Ref<HealthComponent> moved = new HealthComponent;
    VOSKDestroyEndOfFrame(doomed);
    // Asking twice for the same entity has to end in one destruction, not in a second one on an
    // entity already gone.
    VOSKDestroyEndOfFrame(doomed);
    world.Command(RemoveVoskComponentWorldCommand{doomed.GetComponent<HealthComponent>()});
    world.Command(RemoveVoskComponentWorldCommand{kept.GetComponent<HealthComponent>()});
    world.Command(AddVoskComponentWorldCommand{moved, &doomed});
    // The same component is offered to both. The doomed entity must not keep it, and the other has
    // to lose its old HealthComponent first, or it would not end up with this one.
    world.Command(AddVoskComponentWorldCommand{moved, &kept});
    // The commands are merely queued so far; nothing has changed before the frame ends.
    EXPECT_TRUE(IsAlive(&doomed) && doomed.ContainsMask<HealthComponent>());
    world.EndFrame();
    EXPECT_FALSE(IsAlive(&doomed));
    EXPECT_EQ(kept.GetComponent<HealthComponent>(), moved.get());
}

TEST_F(WorldTest, CachesAnEntityForAsLongAsItLives) {
    // The test adds no such component: the default world comes with one.
    auto& cache = *world.GetSingleComponent<CachedEntitiesGlobalHolderComponent>();
    int made = 0;
    const auto make = [&]() -> Entity& {
        ++made;
        Entity& entity = Entity::Get("Database");
        // The container's ID is the name whose hash serves as the index below, so the entity and
        // its place in the cache agree.
        entity.AddComponent<ActorContainerID>().ID = "Database";
        return entity;
    };
    const std::int32_t index = foundation::HashOfName("Database");
    Entity& entity = cache.GetOrAddEntityToCache(index, make);
    EXPECT_EQ(&cache.GetOrAddEntityToCache(index, make), &entity);
    entity.Dispose();
    EXPECT_EQ(cache.TryGetEntity(index), nullptr);
    // The function does not call Init itself, so the cache must have initialised the entity it was
    // given.
    EXPECT_TRUE(cache.GetOrAddEntityToCache(index, make).IsInited);
    // Once for the first request and once after the disposal; the request in between was served
    // from the cache.
    EXPECT_EQ(made, 2);
}

// ---- the manager ----------------------------------------------------------------------------------------------

TEST(EntityManager, GivesFreedIndicesOutLast) {
    std::string events;
    const auto added =
        EntityManager::OnNewWorldAdded.Subscribe([&](World& world) { events += "+" + std::to_string(world.Index()); });
    const auto removed =
        EntityManager::WorldRemoved.Subscribe([&](World& world) { events += "-" + std::to_string(world.Index()); });
    EntityManager manager(2);
    EntityManager::RemoveWorld(1);
    for (int i = 0; i < 4; ++i) EntityManager::AddWorld();
    // The manager starts with 0 and 1, and 1 is removed. The four new worlds take the unused 2 and
    // 3 first, then the freed 1, and after that a new place, 4.
    EXPECT_EQ(events, "+0+1-1+2+3+1+4");
    // The world now at index 1 is a new one that nobody has initialised, not the removed one come
    // back.
    EXPECT_FALSE(EntityManager::GetWorld(1)->IsInited());
    EXPECT_THROW(EntityManager::AddWorld(2), std::logic_error);

    Entity& entity = Entity::Get("Late").Init();
    manager.Dispose();
    EXPECT_FALSE(EntityManager::IsAlive());
    EXPECT_FALSE(IsAlive(&entity)) << "scene objects still ask";
    // The entity and its world must still be readable after the manager was disposed, so that late
    // callers get a plain "no".
    EXPECT_FALSE(entity.World->IsAlive());
}

TEST(EntityManager, MakesPlacesForAnyIndex) {
    EntityManager manager;
    EXPECT_EQ(EntityManager::AddWorld(9).Index(), 9);
    // A world far up at 9 does not shift the count: the next one without a given index takes the
    // lowest unused place, 1, after the default world at 0.
    EXPECT_EQ(EntityManager::AddWorld().Index(), 1);
    EXPECT_THROW(EntityManager::AddWorld(-1), std::out_of_range);
}

TEST(EntityManager, FreesWhatARemovedWorldHeldWithTheNextFrame) {
    journal.clear();
    EntityManager manager;
    World& other = EntityManager::AddWorld();
    other.Init();
    Entity& entity = Entity::Get(other, "Scenery");
    entity.AddComponent<ToldComponent>();
    entity.AddVoskSystem(new Systems::HealthSystem);
    // The link is taken while the entity lives and is dead as soon as the world is removed, before
    // the entity is really freed.
    const AliveEntity link = &entity.Init();
    EntityManager::RemoveWorld(other.Index());
    EXPECT_FALSE(link.IsAlive());
    EXPECT_EQ(&other.GetEntityFromPool("Late").World->Entities, &other.Entities) << "late scene objects still call it";
    // Runs the default world's frame, not the removed one's; that is enough to free what the
    // removed world held.
    RunWholeFrame(EntityManager::Default());
    // The destructor's entry right after Dispose shows that the component was really freed and not
    // just detached.
    EXPECT_THAT(journal, testing::EndsWith("Dispose ~told "));
    EXPECT_THAT(other.Entities, IsEmpty());

    // The next world gets the same entities, all like new.
    World& next = EntityManager::AddWorld();
    while (&Entity::Get(next, "Scenery") != &entity) ASSERT_LE(next.Entities.size(), 64u);
    EXPECT_TRUE(entity.World == &next && IsAlive(&entity) && !entity.IsInited);
    EXPECT_EQ(entity.GetSystem<BaseSystem>(), nullptr);
    // The object is alive again under a new world, so the link cannot go by the address alone; it
    // has to know that its own entity ended.
    EXPECT_FALSE(link.IsAlive());
}

TEST(EntityManager, LeavesLinksDeadWhenItHasGone) {
    AliveEntity link;
    for (int i = 0; i < 3; ++i) {
        const EntityManager manager;
        EXPECT_FALSE(link.IsAlive());
        // Uses as many entities as a world starts with, so a new manager's pool gets every chance
        // to bring back an object the link knew before.
        for (int slot = 0; slot < World::StartEntitiesCount; ++slot) {
            link = &Entity::Get("Enemy").Init();
            EXPECT_TRUE(link.IsAlive());
        }
    }
    EXPECT_FALSE(link.IsAlive());
}

TEST(EntityManager, RecreatesItsInstance) {
    EntityManager manager(2);
    EntityManager::RecreateInstance();
    // Two worlds were asked for at first, but the new instance has just the default one, already
    // initialised.
    EXPECT_EQ(EntityManager::GetWorld(1), nullptr);
    EXPECT_TRUE(EntityManager::Default().IsInited());
}

// ---- types --------------------------------------------------------------------------------------------------------

TEST(TypesMap, KnowsListedTypesByTheirHash) {
    const auto& info = TypesMap::GetComponentInfo<HealthComponent>();
    EXPECT_EQ(TypesMap::GetComponentInfo(info.TypeHashCode), &info);
    // Index counts from one, so the type with index 1 stands at position 0 of the list.
    EXPECT_EQ(listedComponents[static_cast<std::size_t>(info.Index) - 1], &info);
    EXPECT_EQ(info.Name, "HealthComponent");
    const auto made = TypesMap::GetComponentFromFactory(info.TypeHashCode);
    EXPECT_NE(dynamic_cast<HealthComponent*>(made.get()), nullptr);
    EXPECT_EQ(made->GetTypeHashCode(), info.TypeHashCode);
    EXPECT_EQ(TypesMap::GetSystemFromFactory(foundation::HashOfName("HealthSystem"))->GetInfo().Name, "HealthSystem");
    // Components and systems have separate factories: a system's hash gives an empty reference
    // here instead of an object of the wrong kind.
    EXPECT_FALSE(TypesMap::GetComponentFromFactory(foundation::HashOfName("HealthSystem")));
    EXPECT_FALSE(TypesMap::GetSystemFromFactory(0));

    struct UnlistedComponent : BaseComponent {};
    EXPECT_THROW(UnlistedComponent().GetTypeHashCode(), std::logic_error);
    // Pins the result for one fixed mask, so a change to the hash calculation shows up here. The
    // extra parentheses are needed because the macro would otherwise split its arguments at the
    // comma inside the braces.
    EXPECT_EQ((VOSKMask{1, 774177006}.GetHashCode()), 1722342074);
}

}   // namespace
