// The framework, checked with the game's own type tables on the types made for that.
#include "engine/Engine.h"
#include "foundation/PackedFields.h"
#include "framework/core/EntityManager.h"
#include "game/developer/self-test/StressTestReactsSystem.h"
#include "game/developer/self-test/TestSerializationComponent.h"
#include "tests/game/RunningGame.h"

#include <gmock/gmock.h>

using namespace Systems;
using testing::ElementsAre;

namespace {

class SelfTest : public testing::Test {
protected:
    SelfTest() { game.Launch(); }
    RunningGame game;
};

TEST_F(SelfTest, InitialisesEachComponentOnce) {
    Entity& entity = Entity::Get("Test");
    // A reference into the entity, so the checks below see what Init did to the component
    // afterwards.
    const auto& counter = entity.AddComponent<TestComponent>();
    entity.AddComponent<TestWorldSingleComponent>();
    entity.Init();
    EXPECT_EQ(counter.InitCount, 2);
    EXPECT_EQ(counter.Value(), 11);
    EXPECT_EQ(game.Single<TestWorldSingleComponent>().InitCount, 1);
}

TEST_F(SelfTest, ReachesEachReactionUntilTheSystemIsRemoved) {
    // The reference of its own keeps the system alive after RemoveVoskSystem, so its flags can
    // still be read at the end.
    const Ref system = new StressTestReactsSystem;
    Entity& entity = Entity::Get("Test");
    entity.AddVoskSystem(system);
    entity.Init();
    EXPECT_TRUE(entity.GetComponent<TestInitComponent>()->InitValue);
    EXPECT_TRUE(game.World().Request<StressTestGlobalCommand>().Param);
    // The same command gets another answer when another type is requested: the system itself
    // instead of the command.
    EXPECT_EQ((game.World().Request<StressTestReactsSystem*>(StressTestGlobalCommand{})), system.get());

    // A frame passes between the creation and the disposal, and another after it, so that the
    // system can notice each change separately.
    Entity& other = Entity::Get("Other").Init();
    game.RunFrames(1);
    other.Dispose();
    game.RunFrames(1);
    EXPECT_TRUE(system->EntityAdded && system->EntityRemoved);

    // Removal would otherwise leave nothing to pass on: this reference keeps the component alive
    // for the direct call below.
    const Ref watched = &entity.AddComponent<TestReactComponent>();
    entity.RemoveComponent<TestReactComponent>();
    system->ComponentReactGlobal(watched.get(), false);
    EXPECT_TRUE(system->ReactGlobalRemove);
    EXPECT_THROW(system->GenericReactLocal(nullptr, true), std::runtime_error);

    // The first round sends true and sets both flags. The second sends false after the system has
    // been removed, so flags that are still true prove that neither command reached it.
    for (const bool isAttached : {true, false}) {
        if (!isAttached) entity.RemoveVoskSystem(*system);
        entity.Command(StressTestLocalCommand{isAttached});
        game.World().Command(StressTestGlobalCommand{isAttached});
        EXPECT_TRUE(system->LocalReact && system->GlobalReact);
    }
    EXPECT_EQ(game.Complaints(), "");
}

TEST(TestSerializationComponent, PacksEachKindOfMember) {
    const auto list = [](int element) { return std::make_shared<std::vector<int>>(1, element); };
    const TestSerializationComponent source(1, 2, list(3), list(4), 5, 6);
    const foundation::Bytes bytes = foundation::Pack(source);
    // In MessagePack, 0x96 opens an array of six and 0x91 an array of one. The 2, second in the
    // constructor, is packed fourth, after the two lists.
    EXPECT_THAT(bytes, ElementsAre(0x96, 1, 0x91, 3, 0x91, 4, 0x91, 2, 5, 0x91, 6));

    TestSerializationComponent copy;
    const foundation::Where where("copy");
    UnpackFields(foundation::PackedDocument(bytes, where).Root(), &copy, TestSerializationComponent::Fields(), where);
    EXPECT_EQ(foundation::Pack(copy), bytes);
    // Lists are compared by identity, not by content, so a copy with equal bytes is still unequal
    // until it shares the source's own lists.
    EXPECT_FALSE(copy == source) << "it has lists of its own";
    copy.Array = source.Array;
    copy.Collection = source.Collection;
    EXPECT_TRUE(copy == source);
    EXPECT_EQ(copy.GetHashCode(), source.GetHashCode());
}

}   // namespace
