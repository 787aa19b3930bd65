/*
 * Checks the helpers that turn containers, entities and view references into actors or plain
 * entities. The fixture writes two containers and then starts the engine: "Troll" has a view, and
 * "Ghost" has only a name, so it serves for the cases in which something is lacking. Some tasks
 * are read at once and others after a frame.
 */
#include "framework/engine-binding/actors/ActorExtentions.h"

#include "foundation/Log.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "tests/framework/core/TestTypes.h"
#include "tests/framework/engine-binding/BindingTest.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Components;

namespace {

class ActorExtentionsTest : public BindingTest {
protected:
    ActorExtentionsTest() {
        Write("prefabs/TrollView", R"({"behaviours": [{"type": "Actor"}]})");
        Write("containers/Troll", R"({"components": ["NameComponent", "ItemTagComponent",
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "TrollView"}}], "systems": ["HealthSystem"]})");
        Write("containers/Ghost", R"({"components": ["NameComponent"]})");
        Begin();
    }
    const EntityContainer& troll() { return Load<EntityContainer>("Troll"); }
};

TEST_F(ActorExtentionsTest, ExcludesComponentsAndSystemsByType) {
    // The type to leave out is given as the interface, while the container lists the class
    // ItemTagComponent. The actor comes back already initialised, so no Init follows here.
    const Actor* const actor = GetActorExluding<IItemTagComponent>(troll()).await_resume();
    EXPECT_TRUE(actor->IsInited());
    EXPECT_TRUE(actor->GetVOSKComponent<NameComponent>());
    EXPECT_FALSE(actor->GetVOSKComponent<ItemTagComponent>());
}

TEST_F(ActorExtentionsTest, MakesAnActorFromTheContainerOfAnEntity) {
    // The entity remembers which container it was made from, and GetActor finds the view through
    // that.
    Entity& entity = GetEntity(troll());
    auto task = GetActor(entity);
    RunFrame();
    EXPECT_EQ(task.await_resume()->ContainerID(), "Troll");
    // "Ghost" has no view reference to build an actor from. Call and result stand in one
    // expression, so the exception is caught wherever it is thrown.
    EXPECT_THROW(GetActor(Load<EntityContainer>("Ghost")).await_resume(), std::logic_error);
}

TEST_F(ActorExtentionsTest, MakesAnActorWithoutAnEntityFromAViewReference) {
    const auto& view = *troll().GetComponent<ViewReferenceComponent>();
    engine::SceneObject& cave = scene->Create("cave");
    // A view reference alone names no container, so the actor has a place and a parent but no
    // entity.
    const Actor* const actor = GetActor(view, {1, 2, 0}, noRotation, &cave).await_resume();
    EXPECT_EQ(actor->Entity(), nullptr);
    EXPECT_EQ(actor->GetTransform().Position(), glm::vec3(1, 2, 0));
    EXPECT_EQ(actor->Object().Parent(), &cave);
}

TEST_F(ActorExtentionsTest, RemovesComponentsThatTheContainerDoesNotList) {
    Entity& ghost = GetEntity(Load<EntityContainer>("Ghost")).Init();
    for (const char* more : {"ItemTagComponent", "TextComponent", "NPCTagComponent"})
        ghost.AddComponent(TypesMap::GetComponentFromFactory(foundation::HashOfName(more)));
    // "Ghost" lists only its name, so the three components added above are candidates for removal.
    // The tag stays because its interface is named here, which leaves the text and the NPC tag to
    // go.
    RemoveNotBaseComponents<IItemTagComponent, ActorContainerID>(Load<EntityContainer>("Ghost"), ghost);
    // The removal is only requested so far, and the component stays until the next frame has run.
    EXPECT_TRUE(ghost.ContainsMask<TextComponent>());
    RunFrame();
    EXPECT_FALSE(ghost.ContainsMask<TextComponent>() || ghost.ContainsMask<NPCTagComponent>());
    EXPECT_TRUE(ghost.ContainsMask<NameComponent>() && ghost.ContainsMask<ItemTagComponent>());
}

TEST_F(ActorExtentionsTest, FillsAListOnce) {
    VOSKDebug::Init(std::make_unique<NullDebug>());   // an earlier test's GameController leaves its own installed
    const foundation::Log::Capture log;
    std::vector<Entity*> entities;
    const Entity& owner = Entity::Get("Owner");
    // The second reference is empty. It must be passed over with a note that names the owner, and
    // not end the filling.
    const std::vector<engine::AssetRef<EntityContainer>> containers{&Load<EntityContainer>("Ghost"), {}};
    EXPECT_TRUE(FillEntitiesList(containers, entities, owner));
    // The list already has an entity from "Ghost", so the second call adds nothing and says so by
    // returning false.
    EXPECT_FALSE(FillEntitiesList(containers, entities, owner));
    ASSERT_EQ(entities.size(), 1u);
    EXPECT_EQ(entities[0]->ContainerID(), "Ghost");
    EXPECT_TRUE(log.Has(foundation::Log::Level::Info, "пустой контейнер у Owner"));
}

}   // namespace
