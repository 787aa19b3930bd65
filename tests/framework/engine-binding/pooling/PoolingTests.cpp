/*
 * Tests the pools that lend out views, actors, byte buffers and copies of components. A view or
 * actor is taken, used, released and then handed to the next user, and many tests check that a
 * late action of the former user does not touch the new loan. The fixture loads the Flash prefab
 * and keeps its asset container, whose user count shows how many Flash views exist, idle or on
 * loan. Copies of components are asked for at any time, also from other threads, but are filled in
 * while the game runs a frame. The pooling callbacks write to one shared list, which the fixture
 * empties before each test.
 */
#include "foundation/Log.h"
#include "framework/core/World.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/assets/AssetService.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/physics/CollisionProvider.h"
#include "framework/engine-binding/pooling/PoolableComponents.h"
#include "framework/engine-binding/pooling/PooledBytes.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"
#include "framework/engine-binding/pooling/VOSKSyncPool.h"
#include "tests/framework/core/TestTypes.h"
#include "tests/framework/engine-binding/BindingTest.h"

#include <gmock/gmock.h>

#include <thread>

using namespace VOSKFramework;
using namespace Components;
using engine::Prefab;
using engine::SceneObject;
using testing::ElementsAre;

namespace {

// Global because the parts that write to it are created from prefab data and have no link to the
// test.
std::vector<std::string> calls;

class PooledPart final : public engine::BehaviourOf<PooledPart>, public IStartOnPooling, public IStopOnPooling {
public:
    void StartOnPooling() override { calls.push_back("start " + Object().Name()); }
    void Stop() override { calls.push_back("stop " + Object().Name()); }
};

// An actor that the framework does not know.
class Chieftain final : public engine::BehaviourOf<Chieftain, Runhost::Actor> {};

class PoolingTest : public BindingTest {
protected:
    PoolingTest() {
        calls.clear();
        // A Flash returns by itself after a delay of 1. The child "hidden" is inactive and has the
        // same part as "light"; its name must not turn up in the calls.
        Write("prefabs/Flash", R"({"scale": [2, 2, 1], "behaviours": [
            {"type": "PoolableMonoComponent"}, {"type": "RemoveToPoolAfterDelay", "values": {"delay": 1}}],
            "children": [{"name": "light", "behaviours": [{"type": "PooledPart"}]},
                         {"name": "hidden", "active": false, "behaviours": [{"type": "PooledPart"}]}]})");
        Write("prefabs/TrollView", R"({"behaviours": [{"type": "Actor"}, {"type": "PooledPart"}]})");
        Write("containers/Troll", R"({"components": ["PoolableTagComponent",
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "TrollView"}}], "systems": ["HealthSystem"]})");
        Begin();
        pools = VOSKFramework::Core::EntityManager::Default().GetSingleSystem<Systems::PoolingSystem>();
        flash = &Load<Prefab>("Flash");
        // Users() of this container goes up with each living Flash view and down when one is
        // destroyed.
        flashUse = Service().GetContainer(*flash);
    }

    Systems::AssetService& Service() {
        return *VOSKFramework::Core::EntityManager::Default().GetSingleSystem<Systems::AssetService>();
    }
    PooledView Take(SceneObject* parent = nullptr) {
        // Reads the result straight away instead of awaiting it, as the constructor has loaded the
        // prefab already.
        return pools->GetViewFromPool(*flash, {1, 2, 0}, {1, 0, 0, 0}, parent).await_resume();
    }

    Systems::PoolingSystem* pools = nullptr;
    const Prefab* flash = nullptr;
    foundation::Ref<Runhost::AssetContainer> flashUse;
};

TEST_F(PoolingTest, AThousandTrollsLeaveNothingBehind) {
    const auto& container = Load<Runhost::EntityContainer>("Troll");
    const auto use = Service().GetContainer(Load<Prefab>("TrollView"));
    struct Counts {
        std::size_t objects, entities;
        int users;
        bool operator==(const Counts&) const = default;
    };
    const auto count = [&] {
        return Counts{ObjectCount(), VOSKFramework::Core::EntityManager::Default().Entities.size(), use->Users()};
    };
    std::optional<Counts> before;
    for (int i = 0; i < 1000; ++i) {
        for (int one = 0; one < 3; ++one) {
            auto* const troll = pools->GetActorFromPool<Runhost::Actor>(container).await_resume();
            troll->Init();
            Core::VOSKDestroyEndOfFrame(*troll->Entity());
            // One view per round is made past the pool and destroyed directly, so the counts also
            // cover instances that the pool does not own.
            if (one == 0) Service().GetAssetInstance(Load<Prefab>("TrollView")).await_resume()->Destroy();
        }
        RunFrame();
        // The first rounds fill the pools and let delayed clean-up settle. Growth is measured from
        // the third round on, over the 997 that follow.
        if (i == 2) before = count();
    }
    EXPECT_TRUE(before == count());
    // Three trolls live at once in each round, so three idle views are left; the extra ones have
    // gone.
    EXPECT_EQ(use->Users(), 3);
}

TEST_F(PoolingTest, AStaleLoanDoesNotReleaseTheView) {
    const PooledView old = Take();
    pools->ReleaseView(old);
    pools->ReleaseView(*old.Object);   // a second release does nothing
    const PooledView next = Take(), other = Take();
    // Both loans name the same object, so only the loan itself can tell the old user from the new
    // one.
    ASSERT_EQ(next.Object, old.Object);
    // If the second release had put the object in the pool twice, both loans would hold the same
    // view.
    EXPECT_NE(other.Object, next.Object);
    // The object now belongs to the next user, so a release through the old loan must leave it
    // active.
    pools->ReleaseView(old);
    EXPECT_TRUE(next.Object->IsActive());
    pools->ReleaseView(next);
    EXPECT_FALSE(next.Object->IsActive());
    // An empty loan may be released too; nothing happens.
    pools->ReleaseView(PooledView{});
}

TEST_F(PoolingTest, ADeletedActorIsNotTakenFromItsNextUser) {
    const auto& container = Load<Runhost::EntityContainer>("Troll");
    auto* const troll = pools->GetActorFromPool<Runhost::Actor>(container).await_resume();
    // The command waits until the frame runs. By then the actor has been released and lent out
    // again, so the command belongs to a loan that is over and must be dropped.
    VOSKFramework::Core::EntityManager::Default().Command(Commands::DeleteActorCommand{troll});
    pools->Release(*troll);
    ASSERT_EQ(pools->GetActorFromPool<Runhost::Actor>(container).await_resume(), troll);
    RunFrame();
    EXPECT_TRUE(troll->Object().IsActive());
    // Sent during the present loan, the same command does take effect.
    VOSKFramework::Core::EntityManager::Default().Command(Commands::DeleteActorCommand{troll});
    VOSKFramework::Core::EntityManager::Default().Command(Commands::DeleteActorCommand{});   // of a destroyed actor
    RunFrame();
    EXPECT_FALSE(troll->Object().IsActive());
}

TEST_F(PoolingTest, GivesActorsOfACallersOwnType) {
    const auto& container = Load<Runhost::EntityContainer>("Troll");
    Chieftain* const chieftain = pools->GetActorFromPool<Chieftain>(container).await_resume();
    chieftain->Init();
    EXPECT_EQ(chieftain->ContainerID(), "Troll");
    chieftain->VoskDestroy();
    // Taking by prefab finds the actor that was made through the container, so both ways share one
    // pool. This way the actor comes back inited, with no call to Init.
    EXPECT_EQ(pools->GetActorFromPool<Chieftain>(Load<Prefab>("TrollView")).await_resume(), chieftain);
    EXPECT_TRUE(chieftain->IsInited());
}

TEST_F(PoolingTest, AReusedViewIsPlacedLikeANewOne) {
    SceneObject& block = scene->Create("block");
    block.GetTransform().SetLocalScale({0.5f, 0.5f, 1});
    const PooledView used = Take(&block);
    const glm::vec3 scale = used.Object->GetTransform().Scale();
    // With a parent scaled to zero, a world scale kept on detaching would be zero as well and
    // could not be recovered. The next loan must still get the scale noted above.
    block.GetTransform().SetLocalScale({0, 0, 1});   // it shrinks away with its views
    pools->ReleaseView(used);
    EXPECT_EQ(used.Object->Parent(), nullptr);
    block.GetTransform().SetLocalScale({0.5f, 0.5f, 1});
    ASSERT_EQ(Take(&block).Object, used.Object);
    EXPECT_EQ(used.Object->Parent(), &block);
    EXPECT_EQ(used.Object->GetTransform().Position(), glm::vec3(1, 2, 0));
    EXPECT_EQ(used.Object->GetTransform().Scale(), scale);
    // One start for each of the two loans. The release between them adds no stop, and the hidden
    // child adds nothing.
    EXPECT_THAT(calls, ElementsAre("start light", "start light"));
}

TEST_F(PoolingTest, TheReturnDelayStartsAgainWithEachLoan) {
    const PooledView first = Take();
    RunFrame(0.7f);
    pools->ReleaseView(first);
    const PooledView second = Take();
    ASSERT_EQ(second.Object, first.Object);
    RunFrame(0.7f);
    // Counted over both loans 1.4 would have passed, more than the delay of 1, but this loan has
    // lasted only 0.7. The next frame brings it to 1.1 and ends it.
    EXPECT_TRUE(second.Object->IsActive());
    RunFrame(0.4f);
    EXPECT_FALSE(second.Object->IsActive());
    EXPECT_EQ(Take().Object, first.Object);
}

TEST_F(PoolingTest, AHiddenViewReturnsAfterItsDelay) {
    const PooledView view = Take();
    view.Object->SetActive(false);
    RunFrame(1.1f);
    // The view was inactive before, so its state proves nothing; that the pool hands it out again
    // shows that it returned.
    EXPECT_EQ(Take().Object, view.Object);
}

// Runs a test's function in the middle of an entity's disposal. The function must be set before
// that, as calling an empty std::function throws.
class SpawnOnDisposeSystem final : public Core::SystemOf<SpawnOnDisposeSystem> {
public:
    void Dispose() override { spawn(); }
    std::function<void()> spawn;
};

TEST_F(PoolingTest, ASpawnFromADisposeHookKeepsItsEntity) {
    const auto spawn = [&] {
        auto* const troll =
            pools->GetActorFromPool<Runhost::Actor>(Load<Runhost::EntityContainer>("Troll")).await_resume();
        troll->Init();
        return troll;
    };
    Runhost::Actor *const first = spawn(), *heir = nullptr;
    const foundation::Ref<SpawnOnDisposeSystem> hook = new SpawnOnDisposeSystem;
    // Runs while the first troll is still being destroyed. Its actor must not be in the pool yet,
    // or the heir would get it and lose its entity to the rest of the destruction.
    hook->spawn = [&] { heir = spawn(); };
    first->Entity()->AddVoskSystem(hook);
    first->Entity()->VoskDestroy();
    EXPECT_TRUE(Runhost::IsAlive(heir));
    EXPECT_TRUE(heir->Object().IsActive());
    EXPECT_NE(heir, first);
}

TEST_F(PoolingTest, AnActorReturnsToItsPoolThoughADisposeHookThrows) {
    auto* const troll = pools->GetActorFromPool<Runhost::Actor>(Load<Runhost::EntityContainer>("Troll")).await_resume();
    troll->Init();
    const foundation::Ref<SpawnOnDisposeSystem> hook = new SpawnOnDisposeSystem;
    hook->spawn = [] { throw std::runtime_error("no heir"); };
    troll->Entity()->AddVoskSystem(hook);
    // The exception reaches the caller, but only after the actor has been put away.
    EXPECT_THROW(troll->Entity()->VoskDestroy(), std::runtime_error);
    EXPECT_FALSE(troll->Object().IsActive());
}

TEST_F(PoolingTest, InactivePartsOfAPooledActorGetTheActor) {
    const Prefab& view = Load<Prefab>("TrollView");
    pools->Warmup(view, 1);
    // The only object so far is the idle view from the warm-up, so the hull becomes an inactive
    // part of it.
    SceneObject& hull = scene->Create("hull", &FirstObject());
    hull.SetActive(false);
    const auto& provider = hull.Add<CollisionProvider>();
    const auto* const troll = pools->GetActorFromPool<Runhost::Actor>(view).await_resume();
    // The provider sits on an inactive object and was added after the view was made, so the actor
    // has to be passed to it when the view is lent.
    EXPECT_EQ(provider.Actor.get(), troll);
}

TEST_F(PoolingTest, APooledActorMayKeepItsGuid) {
    // Replaces the fixture's prefab before anything has loaded it. With this rule a reused actor
    // gives its entity the same guid again.
    Write("prefabs/TrollView", R"({"behaviours": [{"type": "Actor", "values": {"guidRule": "PersistentUnique"}}]})");
    const auto take = [&] {
        auto* const troll =
            pools->GetActorFromPool<Runhost::Actor>(Load<Runhost::EntityContainer>("Troll")).await_resume();
        const foundation::Guid guid = troll->Entity()->GUID;
        troll->VoskDestroy();
        return guid;
    };
    const foundation::Guid first = take();
    EXPECT_EQ(take(), first);
}

TEST_F(PoolingTest, AnEntityThatReturnedItsViewLeavesItToTheNextUser) {
    auto* const troll = pools->GetActorFromPool<Runhost::Actor>(Load<Runhost::EntityContainer>("Troll")).await_resume();
    troll->Init();
    // Taken before the release, since the entity has to be reached later without going through the
    // returned actor.
    Core::Entity& former = *troll->Entity();
    pools->Release(*troll);
    const PooledView next = pools->GetViewFromPool(Load<Prefab>("TrollView")).await_resume();
    ASSERT_EQ(next.Object.get(), &troll->Object());
    // The entity outlives its hold on the view. Its destruction must not send back a view that is
    // on loan to somebody else.
    former.VoskDestroy();
    EXPECT_TRUE(next.IsOnLoan());
}

TEST_F(PoolingTest, DestroyedIdleViewsAreSkipped) {
    pools->Warmup(*flash, 3);
    EXPECT_EQ(flashUse->Users(), 3);
    // A warmed-up view gets its stop callback before it is ever lent.
    EXPECT_THAT(calls, ElementsAre("stop light", "stop light", "stop light"));
    FirstObject().Destroy();
    RunFrame();
    EXPECT_EQ(flashUse->Users(), 2);
    // Two idle views are left after one was destroyed, so the third loan has to create a view,
    // which brings the users back to 3.
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(Take().Object->IsActive());
    EXPECT_EQ(flashUse->Users(), 3);
}

TEST_F(PoolingTest, AWarmUpOnlyTopsThePoolUp) {
    pools->Warmup(*flash, 3);
    pools->Warmup(*flash, 3);
    EXPECT_EQ(flashUse->Users(), 3);
    Take();
    pools->Warmup(*flash, 4);
    // The loan leaves two idle views, and the warm-up adds two more to reach four.
    EXPECT_EQ(flashUse->Users(), 5) << "four idle views and the one on loan";
    const PooledView lost = Take();
    pools->ReleaseView(lost);
    lost.Object->Destroy();
    RunFrame();
    pools->Warmup(*flash, 4);
    // Four views are left, three idle and one on loan. The warm-up has to replace the destroyed
    // one, which makes five again.
    EXPECT_EQ(flashUse->Users(), 5) << "an idle view that the scene has destroyed does not count";
}

TEST_F(PoolingTest, AFullPoolDestroysReturnedViews) {
    std::vector<PooledView> views(515);
    // All are taken before the first is returned, so the pool cannot reuse any and has to make
    // 515.
    for (PooledView& view : views) view = Take();
    for (const PooledView& view : views) pools->ReleaseView(view);
    // The pool keeps 513 of the 515 and destroys the two that no longer fit.
    EXPECT_EQ(flashUse->Users(), 513);
}

TEST_F(PoolingTest, ReleasingAPoolDestroysItsViews) {
    const PooledView idle = Take(), out = Take();
    pools->ReleaseView(idle);
    // Flash is still used by its views, so it stays loaded here and goes only with the last of
    // them.
    Service().UnloadUnusedResources();
    pools->ReleasePool(*flash);
    EXPECT_FALSE(idle.Object);
    EXPECT_TRUE(out.Object->IsActive());
    EXPECT_TRUE(assets->IsLoaded("prefabs", "Flash"));
    // The pool of this view has gone, so a release destroys it. That ends the last use of the
    // prefab, which is then unloaded.
    pools->ReleaseView(out);
    EXPECT_FALSE(out.Object);
    EXPECT_FALSE(assets->IsLoaded("prefabs", "Flash"));

    // A prefab whose pool was released can be lent again, and Clear then removes that view too.
    pools->ReleaseView(Take());
    pools->Clear();
    RunFrame();
    EXPECT_EQ(ObjectCount(), 0u);
}

TEST_F(PoolingTest, AnEntityReleasesItsRunTimeViews) {
    auto& troll = *pools->GetActorFromPool<Runhost::Actor>(Load<Runhost::EntityContainer>("Troll")).await_resume();
    troll.GetOrAddVOSKComponent<PoolableViewsProviderComponent>().RunTimeViews = {Take(), Take()};
    // This loan is copied while the component still lists it, so the entity will later try to
    // release a view that has moved on.
    const PooledView returned = troll.GetVOSKComponent<PoolableViewsProviderComponent>()->RunTimeViews[0];
    pools->ReleaseView(returned);
    const PooledView lentAgain = Take();
    // Of the two listed loans the first is stale and the second is still valid. Only the second
    // view may go back to the pool.
    troll.Dispose();
    EXPECT_TRUE(lentAgain.Object->IsActive());
    EXPECT_EQ(Take().Object->IsActive(), true);
    // The last Take got the view that the entity gave back, so no third one was needed.
    EXPECT_EQ(flashUse->Users(), 2);
}

TEST_F(PoolingTest, AWorldTakesItsRunTimeViewsAlongInWhateverOrderItEnds) {
    const foundation::Log::Capture log;
    Core::World& other = Core::EntityManager::AddWorld();
    other.Init();
    for (int i = 0; i < 60; ++i)   // some have a lower slot than the world's PoolingSystem, others a higher one
        Core::Entity::Get(other, "hand").Init().AddComponent<PoolableViewsProviderComponent>().RunTimeViews = {
            other.GetSingleSystem<Systems::PoolingSystem>()->GetViewFromPool(*flash).await_resume()};
    // Each of the 60 views is three objects: the root, "light" and "hidden".
    EXPECT_EQ(ObjectCount(), 180u);
    Core::EntityManager::RemoveWorld(other.Index());
    RunFrame();
    EXPECT_EQ(ObjectCount(), 0u);
    EXPECT_THAT(log.entries, testing::IsEmpty());
}

TEST_F(PoolingTest, PoolingCallbacksNeedAReadyView) {
    // With false the actor is not inited, so the tag below can be added before Init.
    auto& troll = *pools->GetActorFromPool<Runhost::Actor>(Load<Prefab>("TrollView"), nullptr, false).await_resume();
    troll.InitActorWithoutEntity();
    // Marks the entity as still waiting for its view; callbacks are held back until
    // ProcessAfterView has run.
    troll.GetOrAddVOSKComponent<SetupAfterViewTagComponent>();
    auto& tag = troll.GetOrAddVOSKComponent<PoolableTagComponent>();
    troll.Init();
    tag.StartOnPooling();
    EXPECT_TRUE(calls.empty());
    Runhost::AfterViewService::ProcessAfterView(*troll.Entity(), troll.Object());
    tag.StartOnPooling();
    // After the reset the view counts as not ready again, so the stop is dropped and one start
    // remains.
    Runhost::AfterViewService::ProcessReset(*troll.Entity());
    tag.StopOnPooling();
    EXPECT_THAT(calls, ElementsAre("start TrollView"));
}

// What a copy request fills from a component. In does the reading and refuses a negative value
// with an exception, which must reach whoever asked for the copy.
struct HealthRecord {
    HealthRecord In(const HealthComponent& health) {
        if (health.Value < 0) throw std::range_error("no health");
        return *this = {health.Value};
    }
    void Out(HealthComponent& health) const { health.Value = value; }
    // In never yields a negative value, so -1 can only mean that the record was not filled.
    int value = -1;
};

TEST_F(PoolingTest, ACopyStaysWithItsCallerAndPassesOnAnException) {
    auto& health = Core::Entity::Get("entity").Init().AddComponent<HealthComponent>();
    const auto slow = Runhost::GetThreadSafeCopy<HealthRecord>(&health);
    EXPECT_FALSE(slow.IsComplete());
    // Many frames pass before the caller looks at the result, which must be kept for it all that
    // time.
    for (int frame = 0; frame < 20; ++frame) RunFrame();

    health.Value = -5;
    const auto failing = Runhost::GetThreadSafeCopy<HealthRecord>(&health);
    auto awaited = slow.operator co_await();
    RunFrame();
    EXPECT_THROW(failing.Wait(), std::range_error);
    // The first copy still holds the 10 it read, though the component has changed since and a
    // later copy has failed.
    EXPECT_EQ(awaited.await_resume().value, 10);
}

TEST_F(PoolingTest, ACopyOfWhatHasGoneIsTheDefaultRecord) {
    Core::World& other = Core::EntityManager::AddWorld();
    other.Init();
    auto& removed = Core::Entity::Get("near").Init().AddComponent<HealthComponent>();
    auto& inOtherWorld = Core::Entity::Get(other, "far").Init().AddComponent<HealthComponent>();
    const auto first = Runhost::GetThreadSafeCopy<HealthRecord>(&removed);
    const auto second = Runhost::GetThreadSafeCopy<HealthRecord>(&inOtherWorld);
    EXPECT_FALSE(second.IsComplete());
    removed.Owner->Dispose();
    // Nothing is left to copy, so the request is complete at once, without waiting for a frame.
    EXPECT_TRUE(Runhost::GetThreadSafeCopy<HealthRecord>(&removed).IsComplete());
    Core::EntityManager::RemoveWorld(other.Index());
    RunFrame();
    ASSERT_TRUE(first.IsComplete() && second.IsComplete());
    EXPECT_EQ(first.Wait().value, -1);
    EXPECT_EQ(second.Wait().value, -1);
}

TEST_F(PoolingTest, ACopyOfAReplacedComponentIsTheDefaultRecord) {
    // Ending the frame after the removal lets the new component take the old one's memory, so both
    // an address that differs and one that is the same are tried.
    for (const bool isMemoryReused : {false, true}) {
        Core::Entity& entity = Core::Entity::Get("entity").Init();
        const auto copy = Runhost::GetThreadSafeCopy<HealthRecord>(&entity.AddComponent<HealthComponent>());
        entity.RemoveComponent<HealthComponent>();
        if (isMemoryReused) entity.World->EndFrame();
        entity.AddComponent<HealthComponent>();
        RunFrame();
        ASSERT_TRUE(copy.IsComplete());
        // The replacement holds 10. Reading that here would mean the request had gone to a
        // component it was not made for.
        EXPECT_EQ(copy.Wait().value, -1);
    }
}

TEST_F(PoolingTest, PooledBytesGoBackToTheirPools) {
    const std::uint8_t* memory = nullptr;
    {
        Runhost::PooledBuffer buffer;
        buffer.GetBufferWriter().assign(10, 7);
        memory = buffer.GetBufferWriter().data();
        auto copy = Runhost::PooledArray::GetPooledArrayCopyFromBuffer(buffer.GetBufferWriter());
        // The array lent may be longer than the ten bytes asked for; ToArray cuts it to the real
        // length.
        EXPECT_GE(copy.Data.size(), 2048u);
        EXPECT_EQ(copy.ToArray(), foundation::Bytes(10, 7));
        // ToArray also ends the loan, so the array cannot be used after it.
        EXPECT_FALSE(copy.IsValid);
    }
    // The buffer went back at the end of the block, so the next request gets the same memory.
    EXPECT_EQ(pools->GetArrayBuffer().data(), memory);
    // Must read as zeros even if the array lent is the one that held the sevens.
    EXPECT_EQ(Runhost::PooledArray::GetPooledArray(4).ToArray(), foundation::Bytes(4, 0));
}

TEST_F(PoolingTest, AnotherThreadGetsACopyOfAComponent) {
    using Record = HealthRecord;
    Core::Entity& entity = Core::Entity::Get("entity");
    const auto& health = entity.AddComponent<HealthComponent>();
    const auto copy = [&] {
        int value = 0;
        std::atomic<bool> isAsked = false;
        std::jthread reader([&] {
            const auto processor = pools->GetPoolThreadSafeCopyProcessor<Record>(health);
            // The main thread runs no frame before isAsked is set, so the copy cannot be complete
            // here and asking for the result has to throw.
            EXPECT_THROW(processor->Result(), std::logic_error);
            isAsked = true;
            while (!processor->IsComplete()) std::this_thread::yield();
            value = processor->Result().value;
        });
        while (!isAsked) std::this_thread::yield();
        // Fills the copy. The wait above makes sure that the request was made before this frame;
        // otherwise the reader could wait for a frame that does not come.
        RunFrame();
        reader.join();
        return value;
    };
    entity.Init();
    EXPECT_EQ(copy(), 10);
    entity.GetComponent<HealthComponent>()->Value = 20;
    EXPECT_EQ(copy(), 20);

    Runhost::ArrayBufferWriter buffer = pools->GetArrayBuffer();
    buffer.push_back(1);
    const auto* const memory = buffer.data();
    pools->ReleaseArrayBuffer(std::move(buffer));
    const auto again = pools->GetArrayBuffer();
    EXPECT_EQ(again.data(), memory);
    // The memory is kept for reuse, but the byte written by the former user is gone.
    EXPECT_TRUE(again.empty());
}

TEST_F(PoolingTest, ACopyProcessorIsUsedAgainOnceNobodyHoldsIt) {
    struct Record : HealthRecord {   // has spare processors of its own
        // The inherited In returns the base type, so the result is wrapped into a Record of this
        // type.
        Record In(const HealthComponent& health) { return {HealthRecord::In(health)}; }
    };
    auto& health = Core::Entity::Get("entity").Init().AddComponent<HealthComponent>();
    health.Value = -5;
    auto failed = pools->GetPoolThreadSafeCopyProcessor<Record>(health);
    const void* const processor = failed.get();
    RunFrame();
    // The failed request is still held, so its processor must not be given to another.
    EXPECT_NE(pools->GetPoolThreadSafeCopyProcessor<Record>(health).get(), processor);
    // Letting go of the last reference is what makes the processor free for reuse.
    failed = nullptr;
    health.Value = 5;
    const auto next = pools->GetPoolThreadSafeCopyProcessor<Record>(health);
    EXPECT_EQ(next.get(), processor);
    // The reused processor must have forgotten its former state; otherwise it would look complete
    // and pass on the old exception.
    EXPECT_FALSE(next->IsComplete());
    RunFrame();
    EXPECT_EQ(next->Result().value, 5);
}

// The sanitizers watch this one.
TEST_F(PoolingTest, OtherThreadsCopyAndEncodeWhileTheGameRuns) {
    const auto& health = Core::Entity::Get("entity").Init().AddComponent<HealthComponent>();
    // One for each worker thread. The loop below goes by it.
    std::atomic<int> working = 2;
    const auto work = [&] {
        for (int i = 0; i < 20; ++i) {
            // Wait blocks until the main thread runs a frame, so the loop below must keep running
            // frames until both workers have finished.
            EXPECT_EQ(Runhost::GetThreadSafeCopy<HealthRecord>(&health).Wait().value, 10);
            pools->ReleaseArrayBuffer(pools->GetArrayBuffer());
            Runhost::PooledArray::GetPooledArray(10).Release();
        }
        --working;
    };
    const std::jthread first(work), second(work);
    while (working > 0) {
        // Adds and removes other components of the same type while the workers ask for copies, so
        // the storage changes under their requests.
        Core::Entity::Get("other").Init().AddComponent<HealthComponent>().Owner->Dispose();
        RunFrame();
    }
}

TEST_F(PoolingTest, ASyncPoolHandsOutTheLastOneFirst) {
    Runhost::VOSKSyncPool<Runhost::Actor> pool(Load<Prefab>("TrollView"));
    Runhost::Actor &a = pool.Get(), &b = pool.Get(), &c = pool.Get();
    pool.Release(a, true);
    // The second release of the same object must not put it on the free list twice.
    pool.Release(a, true);
    pool.Release(b, true);
    // A queued object is switched off at once but becomes free only when the queue is processed.
    // The next two calls therefore give b and then a, not c.
    pool.ReleaseWithQueue(c, true);
    EXPECT_FALSE(c.Object().IsActive());
    EXPECT_EQ(&pool.Get(), &b);
    EXPECT_EQ(&pool.Get(), &a);
    pool.ReleaseAll(false);
    pool.ProcessReleaseQueue();   // c is free already
    for (const Runhost::Actor* const item : {&a, &b, &c}) EXPECT_EQ(&pool.Get(), item);
    pool.Get();
    // Three objects were reused and only the fourth call made a new one. With any of them listed
    // twice the count would have stayed at 3.
    EXPECT_EQ(ObjectCount(), 4u);
}

TEST_F(PoolingTest, ASyncPoolForgetsAQueuedReleaseOnceTheObjectIsInUseAgain) {
    Runhost::VOSKSyncPool<Runhost::Actor> pool(Load<Prefab>("TrollView"));
    // Two ways in which an object can become free before its queued release is handled.
    const std::function<void(Runhost::Actor&)> releases[] = {[&](auto&) { pool.ReleaseAll(true); },
                                                             [&](auto& item) { pool.Release(item, true); }};
    for (const auto& release : releases) {
        Runhost::Actor& item = pool.Get();
        pool.ReleaseWithQueue(item, true);
        release(item);
        ASSERT_EQ(&pool.Get(), &item);
        // The queued entry dates from before the present use. Acting on it would switch the object
        // off and offer it to a second user.
        pool.ProcessReleaseQueue();
        EXPECT_TRUE(item.Object().IsActive());
        EXPECT_NE(&pool.Get(), &item);
        pool.ReleaseAll(true);
    }
}

}   // namespace
