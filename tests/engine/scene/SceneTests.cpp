/*
 * Checks the life of objects and their behaviours in a scene, and the prefabs they are made from.
 * Witness writes each hook it receives into the list calls, which the tests compare with the order
 * they expect; the fixture empties that list before each of its tests. Prefab tests write JSON
 * files into a temporary folder, load them through Assets and instantiate them in the scene, where
 * Witness and Spawner supply fields with links and references to fill. A frame is run by RunFrame,
 * and destroyed objects get their last hooks in EndFrame, which a test calls itself.
 */
#include "engine/scene/Layers.h"
#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <stdexcept>

using namespace engine;
using testing::ElementsAre;

namespace {

// Shared by all witnesses, because those that come out of a prefab are created by the scene and
// could not be handed a list of their own.
std::vector<std::string> calls;

// A behaviour that records its hooks as its object's name and a word, such as "parent start". Its
// fields cover a list of links, a single link and a reference to a prefab that must have a Witness
// at its root.
class Witness : public BehaviourOf<Witness> {
public:
    void OnCreated() override { Note("created"); }
    void OnEnabled() override { Note("enabled"); }
    void OnStart() override { Note("start"); }
    void OnFrame() override {
        Note("frame");
        if (onFrame) onFrame(*this);
    }
    void OnDisabled() override { Note("disabled"); }
    void OnDestroyed() override { Note("destroyed"); }
    void Note(const std::string& what) const { calls.push_back(Object().Name() + " " + what); }

    static foundation::FieldTable Fields() {
        return foundation::TableOf<&Witness::friends, &Witness::leader, &Witness::follower>();
    }
    std::vector<Link<Witness>> friends;
    Link<Witness> leader;
    PrefabWith<Witness> follower;
    // Lets a test act from within a frame, for instance destroy the object whose hook is running.
    // It is left out of Fields, so data cannot set it.
    std::function<void(Witness&)> onFrame;
};

// Records like a Witness, but its lower execution order puts it ahead of the plain witnesses,
// wherever it stands among its siblings.
class Controller final : public BehaviourOf<Controller, Witness> {
public:
    int ExecutionOrder() const override { return -100; }
};

// Its reference must be given in the data, while count stays 1 if it is left out.
class Spawner final : public BehaviourOf<Spawner> {
public:
    static foundation::FieldTable Fields() { return foundation::TableOf<&Spawner::spawned, &Spawner::count>(); }
    foundation::Needed<AssetRef<Prefab>> spawned;
    int count = 1;
};

class SceneTest : public testing::Test {
protected:
    SceneTest() { calls.clear(); }

    Witness& CreateWitness(const std::string& name, SceneObject* parent = nullptr) {
        return scene.Create(name, parent).Add<Witness>();
    }

    Scene scene;
};

TEST_F(SceneTest, HooksComeInTheirOrder) {
    SceneObject& group = scene.Create("group");
    // The group is inactive before it gets children, so they receive no hook at all yet, not even
    // the one for their creation.
    group.SetActive(false);
    CreateWitness("b", &group);
    // This makes the order of the children a, b, controller, so the calls below cannot simply be
    // in the order of creation.
    CreateWitness("a", &group).Object().SetSiblingIndex(0);
    scene.Create("controller", &group).Add<Controller>();
    EXPECT_THAT(calls, ElementsAre());

    group.SetActive(true);
    scene.RunFrame();
    scene.RunFrame();
    // Each behaviour is created and enabled before the next one has its turn. The starts wait for
    // the first frame, where all of them come before any frame hook, and the second frame brings
    // none.
    EXPECT_THAT(calls, ElementsAre("controller created", "controller enabled", "a created", "a enabled", "b created",
                                   "b enabled", "controller start", "a start", "b start", "controller frame", "a frame",
                                   "b frame", "controller frame", "a frame", "b frame"));
    calls.clear();
    group.SetActive(false);
    group.SetActive(true);
    scene.RunFrame();
    // Disabling follows the hierarchy, with the controller last, whereas enabling goes by
    // execution order again. Neither the creation nor the start is repeated.
    EXPECT_THAT(calls, ElementsAre("a disabled", "b disabled", "controller disabled", "controller enabled", "a enabled",
                                   "b enabled", "controller frame", "a frame", "b frame"));
}

TEST_F(SceneTest, ADestroyedSubtreeReadsAsNullAtOnceAndGetsItsHooksAtTheFramesEnd) {
    Witness& parent = CreateWitness("parent");
    const Handle<Witness> child(&CreateWitness("child", &parent.Object()));
    // The hook destroys its own object while it is running. The second call must do nothing more,
    // and the child must vanish from handles and searches at once, although its hooks are still to
    // come.
    parent.onFrame = [&](Witness& self) {
        self.Object().Destroy();
        self.Object().Destroy();
        EXPECT_FALSE(child);
        EXPECT_EQ(scene.FindFirst<Witness>(), nullptr);
        // The destroyed object itself can be used until the hook returns; this reads its name.
        self.Note("goes on");
    };
    calls.clear();
    scene.RunFrame();
    // The child had its start but gets no frame any more, as it was destroyed earlier in the same
    // one.
    EXPECT_THAT(calls, ElementsAre("parent start", "child start", "parent frame", "parent goes on"));
    scene.EndFrame();
    scene.RunFrame();
    // Skips the four calls checked above. The whole subtree is disabled before any of it is
    // destroyed, and the extra frame adds nothing.
    EXPECT_THAT(std::vector(calls.begin() + 4, calls.end()),
                ElementsAre("parent disabled", "child disabled", "parent destroyed", "child destroyed"));
    EXPECT_EQ(scene.ObjectCount(), 0u);
}

TEST_F(SceneTest, AHookThatThrowsIsCalledAgainAndLoggedOnceWithItsObject) {
    foundation::Log::Capture log;
    // This hides the global list: here just the number of calls matters.
    int calls = 0;
    // Calls one and two throw "tripped", three and four "fell". An exception does not disable the
    // behaviour, and a message is logged again only when it differs, so four calls leave two
    // entries.
    CreateWitness("clumsy").onFrame = [&](Witness&) { throw std::runtime_error(++calls < 3 ? "tripped" : "fell"); };
    for (int frame = 0; frame < 4; ++frame) scene.RunFrame();
    EXPECT_EQ(calls, 4);
    ASSERT_EQ(log.entries.size(), 2u);
    EXPECT_EQ(log.entries[0].Line(), "error: clumsy: tripped");
    EXPECT_EQ(log.entries[1].Line(), "error: clumsy: fell");
}

TEST(Transform, PlacementSurvivesANewParent) {
    Scene scene;
    SceneObject& parent = scene.Create("parent");
    parent.GetTransform().SetLocalPosition({3, 1, 0});
    parent.GetTransform().SetEulerAngles({0, 0, 90});
    // The negative scale mirrors the parent, which makes it harder to work out a local turn that
    // still gives 30 degrees in the world.
    parent.GetTransform().SetLocalScale({-2, 2, 2});
    SceneObject& child = scene.Create("child");
    child.GetTransform().SetPosition({5, 6, 0});
    child.GetTransform().SetEulerAngles({0, 0, 30});
    child.SetParent(&parent);
    EXPECT_NEAR(glm::distance(child.GetTransform().Position(), glm::vec3(5, 6, 0)), 0, 1e-4);
    EXPECT_NEAR(child.GetTransform().EulerAngles().z, 30, 1e-3);

    child.GetTransform().SetLocalPosition({1, 0, 0});
    // The local 1, 0 is scaled to -2, 0, turned by 90 degrees to 0, -2 and moved by 3, 1, which
    // gives 3, -1.
    EXPECT_NEAR(glm::distance(child.GetTransform().Position(), glm::vec3(3, -1, 0)), 0, 1e-4);
}

TEST(Transform, EulerAnglesReadAndWrittenBackChangeNothingElse) {
    // The same numbers must come back, not just an equal rotation: 350 may not turn into -10, nor
    // may three angles become another triple for the same turn.
    for (const glm::vec3 angles : {glm::vec3(0, 0, 350), {20, 200, 130}, {340, 10, 0}, {0, 0, 0}}) {
        const glm::vec3 read = EulerFromRotation(RotationFromEuler(angles));
        EXPECT_NEAR(glm::distance(read, angles), 0, 0.01) << read.x << " " << read.y << " " << read.z;
    }
}

// Adds a folder of data files to the scene. The layers are loaded before the test starts, since
// prefabs may name one.
class PrefabTest : public SceneTest {
protected:
    PrefabTest() {
        std::filesystem::create_directories(root / "prefabs");
        Write("layers.json", R"({"names": ["Nothing", "Block"], "meetings": {}})");
        Layers::Load(root / "layers.json");
    }
    ~PrefabTest() override { std::filesystem::remove_all(root); }
    // The stream closes at the end of the statement, so the file can be loaded in the next one.
    // Text written earlier under the same name is replaced.
    void Write(const std::string& file, const std::string& text) { std::ofstream(root / file) << text; }

    std::filesystem::path root = std::filesystem::temp_directory_path() /
                                 ("prefab-test-" + std::to_string(testing::UnitTest::GetInstance()->random_seed()) +
                                  testing::UnitTest::GetInstance()->current_test_info()->name());
};

TEST_F(PrefabTest, AnInstanceIsCompleteBeforeItsHooksRun) {
    // Gun stands at 1, 0, 0 and links to its own child.
    Write("prefabs/Gun.json", R"({"position": [1, 0, 0],
                                  "behaviours": [{"type": "Witness", "values": {"friends": ["Muzzle"]}}],
                                  "children": [{"name": "Muzzle", "behaviours": [{"type": "Witness"}]}]})");
    // Tower contains a Gun under the name Top, turns and deactivates it, but gives no position.
    // Its paths start at the root of Tower, so the empty one means the root itself. As its
    // follower it names the very prefab that is being loaded.
    Write("prefabs/Tower.json", R"({"layer": "Block",
        "behaviours": [{"type": "Witness", "values": {"friends": ["Top/Muzzle", ""], "follower": "Tower"}}],
        "children": [{"name": "Top", "prefab": "Gun", "rotation": [0, 0, 90], "active": false}]})");
    Assets assets(root);
    const Prefab& prefab = assets.Load<Prefab>("Tower");
    SceneObject& tower = scene.Instantiate(prefab, {5, 0, 0});
    EXPECT_EQ(tower.Name(), "Tower");
    EXPECT_EQ(tower.Layer(), Layers::Index("Block"));
    // Top is inactive, so neither it nor the muzzle below it gets a hook. Loading the prefab has
    // not caused any either.
    EXPECT_THAT(calls, ElementsAre("Tower created", "Tower enabled"));
    Witness& witness = *tower.Get<Witness>();
    ASSERT_EQ(witness.friends.size(), 2u);
    EXPECT_EQ(witness.friends[0]->Object().Name(), "Muzzle");
    EXPECT_EQ(witness.friends[1].get(), &witness);
    // Gun's path "Muzzle" and Tower's "Top/Muzzle" must lead to the same object of this instance.
    EXPECT_EQ(tower.FindChild("Top")->Get<Witness>()->friends[0].get(), witness.friends[0].get());
    EXPECT_FALSE(witness.leader) << "left out in the data";
    // Tower is at 5 and Top still has the 1 from Gun, because the turn given in Tower replaces
    // nothing but the rotation. The muzzle sits at Top's own place.
    EXPECT_EQ(witness.friends[0]->GetTransform().Position(), glm::vec3(6, 0, 0));
    // A reference to a prefab leads to the prefab, not to the instance made from it.
    EXPECT_EQ(witness.follower.get(), &prefab);
}

TEST_F(PrefabTest, AVariantOverridesOnlyWhatItNames) {
    // The muzzle's empty path means the root of Gun, since a path starts at the root of the prefab
    // whose file has it. Once Gun is placed in a tower, that root is Top.
    Write("prefabs/Gun.json", R"({"behaviours": [{"type": "Witness", "values": {"friends": ["Muzzle"]}}],
        "children": [{"name": "Muzzle", "position": [1, 0, 0], "scale": [2, 2, 2], "active": false,
                      "behaviours": [{"type": "Witness", "values": {"leader": ""}}]}]})");
    Write("prefabs/Tower.json", R"({"layer": "Block", "children": [{"name": "Top", "prefab": "Gun"}]})");
    // Children are matched by name: Top and its Muzzle change what the base has, and Flag is new.
    // The leader "Flag" is written within Top but is sought from the root of BigTower.
    Write("prefabs/BigTower.json", R"({"prefab": "Tower", "children": [
        {"name": "Flag", "behaviours": [{"type": "Witness"}]},
        {"name": "Top", "behaviours": [{"type": "Witness", "values": {"leader": "Flag"}}],
         "children": [{"name": "Muzzle", "position": [3, 0, 0], "active": true}]}]})");
    Assets assets(root);
    SceneObject& tower = scene.Instantiate(assets.Load<Prefab>("BigTower"));
    EXPECT_EQ(tower.Layer(), Layers::Index("Block"));
    ASSERT_EQ(tower.Children().size(), 2u);
    // Inherited children keep their places, and new ones follow, although Flag comes first in the
    // file.
    EXPECT_EQ(tower.Children()[1]->Name(), "Flag");
    // Top, its muzzle and the flag. A fourth would mean that the override of Top had been added as
    // a second behaviour.
    ASSERT_EQ(tower.GetAllBelow<Witness>().size(), 3u);

    SceneObject& muzzle = *tower.FindChild("Top/Muzzle");
    EXPECT_EQ(muzzle.NameInLog(), "BigTower/Top/Muzzle");
    EXPECT_TRUE(muzzle.IsActive());
    EXPECT_EQ(muzzle.GetTransform().Position(), glm::vec3(3, 0, 0));
    // The variant gave a position and no scale, so the scale of 2 comes from Gun, two levels down.
    EXPECT_EQ(muzzle.GetTransform().Scale(), glm::vec3(2));
    const Witness& top = *tower.FindChild("Top")->Get<Witness>();
    EXPECT_EQ(top.friends.at(0).get(), muzzle.Get<Witness>());
    EXPECT_EQ(top.leader.get(), tower.FindChild("Flag")->Get<Witness>());
    EXPECT_EQ(muzzle.Get<Witness>()->leader.get(), &top);

    // The variant activated its own muzzle; the one in Tower must still be inactive.
    EXPECT_FALSE(scene.Instantiate(assets.Load<Prefab>("Tower")).FindChild("Top/Muzzle")->IsActive())
        << "the base stays as it was";
}

TEST_F(PrefabTest, ABaseMayReferToItsOwnVariant) {
    // Egg refers to its variant, which cannot be read without Egg. Such a circle of references is
    // allowed, unlike a prefab that contains itself.
    Write("prefabs/Egg.json", R"({"behaviours": [{"type": "Spawner", "values": {"spawned": "BigEgg"}},
                                                 {"type": "Spawner", "values": {"spawned": "Egg", "count": 2}}]})");
    // The two entries are matched with the base's Spawners by their order: the first gets a new
    // count, the second is disabled and keeps the count of 2.
    Write("prefabs/BigEgg.json", R"({"prefab": "Egg", "behaviours": [{"type": "Spawner", "values": {"count": 5}},
                                                                     {"type": "Spawner", "enabled": false}]})");
    // Either prefab may be asked for first and so be half read when the other needs it. New assets
    // in each round make sure that nothing is left from the round before.
    for (const char* first : {"Egg", "BigEgg"}) {
        Assets assets(root);
        assets.Load<Prefab>(first);
        const Prefab& bigEgg = assets.Load<Prefab>("BigEgg");
        EXPECT_EQ(bigEgg.Get<Spawner>()->count, 5);
        EXPECT_EQ(bigEgg.Get<Spawner>()->spawned.get(), &bigEgg);
        const auto spawners = scene.Instantiate(bigEgg).GetAllBelow<Spawner>();
        ASSERT_EQ(spawners.size(), 2u);
        EXPECT_EQ(spawners[1]->count, 2);
        EXPECT_FALSE(spawners[1]->IsEnabled());
    }
}

TEST_F(PrefabTest, NothingThatAFailedLoadHasReadCountsAsLoaded) {
    Write("prefabs/Bare.json", "{}");
    // The follower must have a Witness at its root, and Bare has none, so Leader fails, and with
    // it whatever refers to Leader.
    Write("prefabs/Leader.json", R"({"behaviours": [{"type": "Witness", "values": {"follower": "Bare"}}]})");
    Write("prefabs/Camp.json", R"({"behaviours": [{"type": "Spawner", "values": {"spawned": "Leader"}}]})");
    // Ruin also has a key that no prefab knows.
    Write("prefabs/Ruin.json", R"({"behaviours": [{"type": "Spawner", "values": {"spawned": "Leader"}}], "odd": 1})");
    Assets assets(root);
    // Ruin and Camp read Leader on their way to failing. Asking again must fail again; if a
    // half-read prefab had been kept, the later rounds would get it without an error.
    for (const char* name : {"Ruin", "Leader", "Camp", "Camp", "Leader"}) {
        EXPECT_THROW(assets.Load<Prefab>(name), foundation::DataError) << name;
        EXPECT_FALSE(assets.IsLoaded(Prefab::folder, name)) << name;
    }
    // Bare was read during those failures too, but nothing is wrong with it.
    EXPECT_NO_THROW(assets.Load<Prefab>("Bare"));
}

TEST_F(SceneTest, UsingAnEmptyReferenceThrows) {
    Witness& witness = CreateWitness("gone");
    const Handle<Witness> handle = &witness;
    const Link<Witness> link = &witness;
    // Both kinds of reference are empty from here on, without waiting for the end of the frame.
    // Using one throws instead of reaching an object that is about to go.
    witness.Object().Destroy();
    EXPECT_THROW(handle->IsActive(), std::logic_error);
    EXPECT_THROW(*handle, std::logic_error);
    EXPECT_THROW(link->IsActive(), std::logic_error);
    EXPECT_THROW(*link, std::logic_error);
    EXPECT_THROW(AssetRef<Prefab>()->Name(), std::logic_error);
    EXPECT_THROW(*AssetRef<Prefab>(), std::logic_error);
    EXPECT_THROW(PrefabWith<Witness>()->Name(), std::logic_error);
}

TEST_F(PrefabTest, AMistakeInTheDataIsNamedWithItsPlace) {
    // Each pair has the text of a file and the message it must cause. A message gives the file,
    // then the path to the mistake within it, with places in lists counted from 0.
    static constexpr std::tuple<const char*, const char*> cases[] = {
        {R"({"layer": "Blok"})", "prefabs/Wrong.json: layer names \"Blok\", which is no layer"},
        {R"({"behaviours": [{"type": "Witnes"}]})",
         "prefabs/Wrong.json: behaviours[0] names \"Witnes\", which is no behaviour"},
        {R"({"behaviours": [{"type": "Witness", "values": {"friends": ["Arm"]}}]})",
         "prefabs/Wrong.json: behaviours[0].Witness.friends[0] leads to \"Arm\", where nothing of its type is"},
        {R"({"behaviours": [{"type": "Witness", "values": {"follower": "Empty"}}]})",
         "prefabs/Wrong.json: behaviours[0].Witness.follower names \"Empty\", whose root has no Witness"},
        {R"({"children": [{"prefab": "Missing"}]})",
         "prefabs/Wrong.json: children[0].prefab names \"Missing\", which is not among the prefabs"},
        {R"({"children": [{"prefab": "Wrong"}]})",
         "prefabs/Wrong.json: children[0].prefab makes \"Wrong\" contain itself"},
        {R"({"prefab": "Gun", "behaviours": [{"type": "Witness", "values": {"leader": "Arm"}}]})",
         "prefabs/Wrong.json: behaviours[0].Witness.leader leads to \"Arm\", where nothing of its type is"},
        {R"({"prefab": "Gun", "children": [{"name": "Muzzle", "prefab": "Empty"}]})",
         "prefabs/Wrong.json: prefab.behaviours[0].Witness.leader leads to \"Muzzle\", where nothing of its type is"},
        {R"({"behaviours": [{"type": "Spawner"}]})", "prefabs/Wrong.json: behaviours[0].Spawner needs \"spawned\""},
    };
    Write("prefabs/Empty.json", "{}");
    // Gun is sound by itself. In the case that puts Empty in place of its Muzzle, Gun's own link
    // breaks, so the message leads through "prefab." to the value in the base.
    Write("prefabs/Gun.json", R"({"behaviours": [{"type": "Witness", "values": {"leader": "Muzzle"}}],
                                  "children": [{"name": "Muzzle", "behaviours": [{"type": "Witness"}]}]})");
    for (const auto& [text, expected] : cases) {
        Write("prefabs/Wrong.json", text);
        // New assets for each case, because the same file name has another text each time.
        Assets assets(root);
        try {
            assets.Load<Prefab>("Wrong");
            ADD_FAILURE() << text;
        } catch (const foundation::DataError& error) {
            EXPECT_STREQ(error.what(), expected);
        }
    }
}

}   // namespace
