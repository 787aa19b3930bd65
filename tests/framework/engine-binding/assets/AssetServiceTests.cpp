/*
 * Tests the service that loads, instantiates, counts and unloads assets, and that fetches remote
 * content. Requests return tasks that progress with the frames, so Await runs frames until a task
 * is done and then hands out its result or its exception. An asset stays loaded while it has users
 * or is locked, and the tests follow this through instances, releases, tags and forced unloading.
 * Downloads go through a folder that plays the server, and what arrives there is checked before it
 * joins the local assets. The fixture's files and its log capture are shared by the service tests.
 */
#include "framework/engine-binding/assets/AssetService.h"

#include "engine/assets/RemoteContent.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"
#include "framework/core/World.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "tests/framework/engine-binding/BindingTest.h"

#include <gmock/gmock.h>

#include <fstream>
#include <limits>

using namespace VOSKFramework;
using engine::Handle;
using engine::Prefab;
using engine::SceneObject;
using foundation::Task;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class AssetServiceTest : public BindingTest {
protected:
    AssetServiceTest() {
        Write("prefabs/Barrel", R"({"position": [3, 4, 0]})");
        Write("prefabs/effects/Flash", "{}");
        Write("prefabs/effects/Smoke", R"({"position": [1, 0, 0], "behaviours": [{"type": "Actor"}]})");
        Write("containers/enemies/Troll", "{}");
        // Lies in the same folder as Troll but is of another container type, which the tests on
        // types and tags rely on.
        Write("containers/enemies/WalkerPreset", R"({"type": "PresetContainer"})");
        Begin();
        service = VOSKFramework::Core::EntityManager::Default().GetSingleSystem<Systems::AssetService>();
    }

    // Takes the task by value, so a named task must be moved in. A failed load throws from
    // await_resume, which is why EXPECT_THROW can wrap the whole call.
    template <class T> T Await(Task<T> task) {
        while (!task.IsDone()) RunFrame();
        return task.await_resume();
    }
    bool IsLoaded(std::string_view prefab) const { return assets->IsLoaded("prefabs", prefab); }

    foundation::Log::Capture log;
    Systems::AssetService* service = nullptr;
};

// The second request joins the load that the first one began. Giving up the first must not cancel
// it for the other.
TEST_F(AssetServiceTest, RequestsForOneNameShareItsLoad) {
    std::vector<float> progress;
    Task<Prefab*> first = service->GetAsset<Prefab>("Barrel");
    Task<Prefab*> second = service->GetAsset<Prefab>("Barrel", [&](float done) { progress.push_back(done); });
    EXPECT_FALSE(first.IsDone());
    {
        // Moved into a local so that the task is destroyed at the end of the block, while the load
        // is still running.
        const Task<Prefab*> givenUp = std::move(first);
    }   // the other request continues
    RunFrame();
    ASSERT_TRUE(second.IsDone());
    EXPECT_EQ(second.await_resume(), &Load<Prefab>("Barrel"));
    EXPECT_THAT(progress, ElementsAre(0, 1));
    // The prefab is loaded by now, so the task is done at once, without a frame.
    EXPECT_TRUE(service->GetAsset<Prefab>("Barrel").IsDone());
    // A misspelt name gives null from TryGetAsset, where GetAsset would throw.
    EXPECT_EQ(Await(service->TryGetAsset<Prefab>("Barrle")), nullptr);
    EXPECT_NE(Await(service->GetComponentFromAsset<Runhost::Actor>("Smoke")), nullptr);
}

// The folder name serves as a tag, and a tag may cover several types. Asking for one type must
// neither return a container of another nor load it as a side effect.
TEST_F(AssetServiceTest, FindsOnlyAssetsOfTheWantedType) {
    using Runhost::ActorContainer, Runhost::EntityContainer, Runhost::PresetContainer;
    Await(service->WarmUpAssets<ActorContainer>({"enemies"}));
    EXPECT_TRUE(assets->IsLoaded("containers", "Troll"));
    for (int attempt = 0; attempt < 2; ++attempt) {   // before the preset is loaded, and after
        EXPECT_EQ(Await(service->TryGetAsset<ActorContainer>("WalkerPreset")), nullptr);
        // In the first round the preset is still unloaded after being asked for as the wrong type.
        // The last line of that round loads it, so the second round tests the same refusal on a
        // loaded asset.
        EXPECT_EQ(assets->IsLoaded("containers", "WalkerPreset"), attempt == 1);
        EXPECT_THAT(Await(service->GetAssetsByTag<ActorContainer>("enemies")),
                    ElementsAre(&Load<ActorContainer>("Troll")));
        EXPECT_NE(Await(service->TryGetAsset<PresetContainer>("WalkerPreset")), nullptr);
    }
    // EntityContainer is the common base, so both Troll and WalkerPreset qualify.
    EXPECT_EQ(Await(service->GetAssetsByTag<EntityContainer>("enemies")).size(), 2u);
    EXPECT_EQ(assets->LoadAll<PresetContainer>().size(), 1u);
}

TEST_F(AssetServiceTest, AComponentReferenceGivesTheBehaviourOfItsPrefabOrOfAnInstance) {
    Runhost::ActorViewReference smoke;
    foundation::ReadValue("Smoke", smoke, foundation::Where("test"));
    // Loading a component reference gives the Actor on the prefab itself, not on a copy in the
    // scene.
    EXPECT_EQ(Await(service->LoadAssetAsync(smoke)), Load<Prefab>("Smoke").Get<Runhost::Actor>());

    SceneObject& barrel = Make("Barrel");
    const auto placeOf = [&](Task<Runhost::Actor*> task) { return Await(std::move(task))->GetTransform().Position(); };
    // A given position counts in world space, so the parent at (3, 4, 0) does not shift it.
    EXPECT_EQ(placeOf(service->InstantiateAsync(smoke, {7, 0, 0}, &barrel)), glm::vec3(7, 0, 0));
    // Without a position the prefab's own (1, 0, 0) is taken relative to the parent: (3, 4, 0) +
    // (1, 0, 0) = (4, 4, 0).
    EXPECT_EQ(placeOf(service->InstantiateAsync(smoke, &barrel)), glm::vec3(4, 4, 0));
    // With true the prefab's position is kept as the world position, although the object still
    // becomes a child of the barrel.
    EXPECT_EQ(placeOf(service->InstantiateAsync(smoke, &barrel, true)), glm::vec3(1, 0, 0));
    EXPECT_EQ(barrel.Children().size(), 3u);

    const Handle<Runhost::Actor> instance = Await(service->InstantiateAsync(smoke));
    EXPECT_TRUE(service->ReleaseInstance(*instance));
    EXPECT_FALSE(instance);
}

// Wheel is not a known behaviour, so the prefab cannot be read. Both waiting requests must end
// with an error, and a later request must try again instead of repeating a stored failure.
TEST_F(AssetServiceTest, AFailedLoadReachesAllWhoWaitAndIsTriedAgain) {
    Write("prefabs/Broken", R"({"behaviours": [{"type": "Wheel"}]})");
    // The file was written after the fixture's Begin, so the folder is read once more to make the
    // new prefab known.
    engine::Assets withBroken(folder);
    for (int attempt = 0; attempt < 2; ++attempt) {
        Task<Prefab*> first = service->GetAsset<Prefab>("Broken"), second = service->GetAsset<Prefab>("Broken");
        RunFrame();
        const auto errorOf = [](Task<Prefab*>& task) -> std::string {
            try {
                task.await_resume();
            } catch (const std::runtime_error& error) {
                return error.what();
            }
            return "none";
        };
        EXPECT_EQ(errorOf(first), "[AssetService] we dont have addressable for Broken");
        // Only the request that started the load reports the missing asset; the one that joined it
        // is told that it was cancelled.
        EXPECT_EQ(errorOf(second), "[AssetService] GetAssetInstance canceled: Broken");
    }
    // One entry for each of the two attempts, not for each of the four requests. The second entry
    // also shows that the load was really tried again.
    ASSERT_EQ(log.entries.size(), 2u);
    EXPECT_THAT(log.entries[0].text, HasSubstr("Wheel"));
    EXPECT_THROW(service->GetAssetSync<Prefab>("Broken"), std::runtime_error);
    EXPECT_THROW(Await(service->GetAsset<Prefab>("")), std::invalid_argument);
}

TEST_F(AssetServiceTest, AnAssetIsUnloadedWithItsLastUser) {
    SceneObject* const first = Await(service->GetAssetInstance("Barrel"));
    // The given position replaces the (3, 4, 0) of the prefab, which the first instance keeps.
    SceneObject* const second = Await(service->GetAssetInstance("Barrel", {1, 2, 0}, {1, 0, 0, 0}));
    EXPECT_EQ(first->GetTransform().Position(), glm::vec3(3, 4, 0));
    EXPECT_EQ(second->GetTransform().Position(), glm::vec3(1, 2, 0));
    // The service has to notice such a loss by itself, or the barrel would keep a user that no
    // longer exists and would not be unloaded below.
    first->Destroy();   // bypasses the service
    RunFrame();
    service->UnloadUnusedResources(true);
    // Even a forced unload spares an asset that still has an instance.
    EXPECT_TRUE(IsLoaded("Barrel"));
    EXPECT_TRUE(service->Release(*second));
    EXPECT_FALSE(IsLoaded("Barrel"));
    EXPECT_FALSE(second->IsAlive());
    // Releasing twice, or releasing an object that the service did not make, is answered with
    // false and changes nothing.
    EXPECT_FALSE(service->Release(*second));
    EXPECT_FALSE(service->Release(scene->Create("stranger")));
}

TEST_F(AssetServiceTest, ALockedAssetStaysUntilItIsForcedOut) {
    // Locks all three prefabs, then tries the two usual ways out: the release of the last instance
    // and an unforced unload. Neither may remove a locked asset.
    const auto loadLocked = [this] {
        for (const char* const name : {"Barrel", "Flash", "Smoke"}) service->GetAssetSync<Prefab>(name, true);
        service->Release(service->GetAssetInstanceSync("Flash"));
        service->UnloadUnusedResources();
        EXPECT_TRUE(IsLoaded("Barrel") && IsLoaded("Flash") && IsLoaded("Smoke"));
    };
    loadLocked();
    // Releasing by tag overrides the lock, but only for the two prefabs in the effects folder.
    service->ReleaseByTag("effects");
    EXPECT_TRUE(IsLoaded("Barrel"));
    EXPECT_FALSE(IsLoaded("Flash") || IsLoaded("Smoke"));
    loadLocked();
    service->UnloadUnusedResources(true);
    EXPECT_FALSE(IsLoaded("Barrel") || IsLoaded("Flash") || IsLoaded("Smoke"));
    EXPECT_THAT(Await(service->GetAssetsByTag<Prefab>("effects")),
                ElementsAre(&Load<Prefab>("Flash"), &Load<Prefab>("Smoke")));
}

// Each copy counts as a user of the asset, and a task that is dropped midway must give back the
// copies it has already made.
TEST_F(AssetServiceTest, ManyCopiesComeOneInEachFrame) {
    const Prefab& barrel = Load<Prefab>("Barrel");
    const auto container = service->GetContainer(barrel);
    const auto copies = Await(service->GetAssetsInstance(barrel, {}, {1, 0, 0, 0}, {}, {}, 3));
    EXPECT_EQ(copies.size(), 3u);
    EXPECT_EQ(container->Users(), 3);
    {
        const auto givenUp = service->GetAssetsInstance(barrel, {}, {1, 0, 0, 0}, {}, {}, 3);
        RunFrame();
        // The three earlier copies plus two new ones: the first is made by the call itself, the
        // second in the frame that has just run.
        EXPECT_EQ(container->Users(), 5);
    }
    RunFrame();
    EXPECT_EQ(container->Users(), 3);
    EXPECT_EQ(ObjectCount(), 3u);
    // A count of zero gives an empty list rather than an error.
    EXPECT_TRUE(Await(service->GetAssetsInstance(barrel, {}, {1, 0, 0, 0}, {}, {}, 0)).empty());
}

TEST_F(AssetServiceTest, RemoteContentIsDownloadedOnRequest) {
    const auto server = folder / "server", location = server / "prefabs/location2";
    const auto fillServer = [&] {
        std::filesystem::create_directories(location);
        std::ofstream(location / "Castle.json") << "{}";
        // The padding makes Moat far larger than Castle, so that the download has some size to
        // report.
        std::ofstream(location / "Moat.json") << "{}" << std::string(300'000, ' ');
    };
    fillServer();
    const engine::RemoteContent content(server);
    std::vector<float> progress;
    std::vector<std::pair<std::int64_t, std::int64_t>> sizes;
    const auto load = [&] {
        return service->LoadRemote(
            {"location2", "Barrel"}, [&](float done) { progress.push_back(done); },
            [&](std::int64_t done, std::int64_t all) { sizes.emplace_back(done, all); });
    };

    Task<> failing = load();
    // Removed after the request has begun, so the failure happens during the download and not at
    // the lookup of the key.
    std::filesystem::remove_all(location);
    EXPECT_THROW(Await(std::move(failing)), engine::DownloadError);
    EXPECT_LT(progress.back(), 1);
    EXPECT_TRUE(log.Has(foundation::Log::Level::Error, "Downloading error: the server does not give"));

    fillServer();
    // Emptied so that front() belongs to the second attempt and not to the failed one.
    progress.clear();
    Await(load());
    // One of the two requested keys, Barrel, is available locally, so progress starts at 1 / 2.
    EXPECT_EQ(progress.front(), 0.5f);   // the barrel is here already
    EXPECT_EQ(progress.back(), 1);
    EXPECT_EQ(sizes.back().first, sizes.back().second);
    Await(service->WarmUpAssets<Prefab>({"location2", "Moat"}));
    EXPECT_TRUE(IsLoaded("Castle") && IsLoaded("Moat"));
    // Warming up loads the assets without making them used, so an unforced unload may remove them.
    service->UnloadUnusedResources();
    EXPECT_FALSE(IsLoaded("Castle") || IsLoaded("Moat"));
}

// The folder key and the asset name lead to the same file, which must be fetched and counted once
// within a request. A second request that overlaps the first must not disturb it either.
TEST_F(AssetServiceTest, DownloadsMayCoverTheSameFile) {
    const TemporaryFolder server;
    server.Write("prefabs/location2/Castle.json", "{}");
    const engine::RemoteContent content(server.path);
    std::vector<std::pair<std::int64_t, std::int64_t>> sizes;
    Task<> byTwoKeys = service->LoadRemote({"location2", "Castle"}, {},
                                           [&](std::int64_t done, std::int64_t all) { sizes.emplace_back(done, all); });
    Task<> again = service->LoadRemote({"Castle"});
    Await(std::move(byTwoKeys));
    Await(std::move(again));
    EXPECT_TRUE(assets->Exists("prefabs", "Castle"));
    // The file "{}" has 2 bytes; counted once for each key, the total would be 4.
    EXPECT_THAT(sizes, testing::Each(std::pair<std::int64_t, std::int64_t>(2, 2)));
    EXPECT_THAT(log.entries, testing::IsEmpty());
}

// The cases are a second prefab named Barrel in another folder, a list file that is valid JSON,
// and one that cannot be parsed. Each must be refused as a whole, leaving the current assets as
// they were.
TEST_F(AssetServiceTest, ADownloadedFileThatWouldStopTheNextStartIsNotKept) {
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"location2", "prefabs/location2/Barrel.json", "{}"},
        {"prefabs", "prefabs.json", R"(["Castle", "Barrel"])"},
        {"prefabs", "prefabs.json", "damaged"}};
    for (const auto& [key, file, content] : cases) {
        const TemporaryFolder server;
        server.Write(file, content);
        const engine::RemoteContent remote(server.path);
        EXPECT_THROW(Await(service->LoadRemote({key}, {}, {})), engine::DownloadError) << content;
        // remove returns false if there was nothing to remove, so this checks that the file was
        // not kept and also clears the way for the next case.
        EXPECT_FALSE(std::filesystem::remove(folder / file)) << content;
        EXPECT_EQ(&engine::Assets::Current(), assets);
        EXPECT_FALSE(assets->Exists("prefabs", "Castle"));
    }
    EXPECT_FALSE(std::filesystem::exists(folder / "prefabs/location2")) << "not even until it has been checked";
}

// The unit is chosen before rounding: one byte less than a megabyte is 1023.999 KB and is shown as
// 1024.0 KB. 1280 bytes are exactly 1.25 KB and come out as 1.2. Zero has a form of its own, and a
// negative size takes its unit from its magnitude, so -2048 gives -2.0 KB.
TEST(AssetServiceHelpersTest, FormatsBytesWithOneDecimal) {
    const std::pair<std::int64_t, const char*> cases[] = {{0, "0B"},
                                                          {1, "1.0 B"},
                                                          {1023, "1023.0 B"},
                                                          {1024, "1.0 KB"},
                                                          {1280, "1.2 KB"},
                                                          {1024 * 1024 - 1, "1024.0 KB"},
                                                          {5'368'709'120, "5.0 GB"},
                                                          {-2048, "-2.0 KB"},
                                                          {std::numeric_limits<std::int64_t>::max(), "8.0 EB"}};
    for (const auto& [bytes, text] : cases) EXPECT_EQ(Runhost::AssetServiceHelpers::FormatBytes(bytes), text);
}

}   // namespace
