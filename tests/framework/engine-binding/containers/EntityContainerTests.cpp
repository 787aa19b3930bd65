/*
 * Tests containers, the JSON descriptions from which entities get their components and systems. A
 * test writes its containers, calls Begin, and then either fills an entity through Fill or
 * inspects the loaded container directly. The central rules are that entities receive copies, that
 * a container's own entries win over inherited ones, and that earlier references win over later
 * ones. Further tests cover the conversion to fast entities, the messages for faulty data, the
 * search by component type, and the editing of containers at run time.
 */
#include "framework/engine-binding/containers/EntityContainer.h"

#include "foundation/Fields.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/serialization/VOSKComponentToFastComponent.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/components/ContainerHolderComponents.h"
#include "framework/engine-binding/containers/ContainerExtentions.h"
#include "framework/engine-binding/containers/UnpackContainer.h"
#include "tests/framework/core/TestTypes.h"
#include "tests/framework/engine-binding/BindingTest.h"
#include "tests/framework/engine-binding/TestTypes.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Components;
using namespace Systems;
using foundation::DataError;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

class IsTrue final : public PredicateOf<IsTrue> {
public:
    static foundation::FieldTable Fields() { return foundation::TableOf<&IsTrue::value>(); }
    bool IsReady(Entity*, Entity*) const override { return value; }
    // True by default, so data may name the predicate alone, as "IsTrue", and needs values only to
    // make it fail.
    bool value = true;
};

// A predicate on containers is a separate kind from one on entities such as IsTrue; the last test
// relies on data not being able to mix the two.
class IsNamed final : public ContainerPredicateOf<IsNamed> {
public:
    static foundation::FieldTable Fields() { return foundation::TableOf<&IsNamed::name>(); }
    bool IsReady(const EntityContainer& target, Entity*) const override { return target.Name() == name; }
    std::string name;
};

class EntityContainerTest : public BindingTest {
protected:
    // Each call makes a new entity, so earlier changes do not carry over. Only the container's
    // Init runs here; the entity itself stays uninitialised until a test calls its Init.
    Entity& Fill(const std::string& container) {
        Entity& entity = Entity::Get("entity");
        Load<EntityContainer>(container).Init(entity);
        return entity;
    }
    // The container must supply a NameComponent, of its own or an inherited one, because the
    // result is dereferenced.
    std::string NameFrom(const std::string& container) {
        return Fill(container).GetComponent<NameComponent>()->DefaultName;
    }
};

TEST_F(EntityContainerTest, GivesEachEntityWhatDesignersSet) {
    Write("containers/Troll", R"({"components": [{"type": "NameComponent", "values": {"DefaultName": "Troll"}}],
                                  "systems": ["HealthSystem"]})");
    Begin();
    Entity& troll = Fill("Troll");
    EXPECT_EQ(troll.ContainerID(), "Troll");
    EXPECT_FALSE(troll.IsInited);
    // Changes only this entity's copy. The next entity from the same container must again be
    // called Troll.
    troll.GetComponent<NameComponent>()->DefaultName = "Ugly";
    EXPECT_EQ(NameFrom("Troll"), "Troll");
    EXPECT_TRUE(troll.Init().GetSystem<HealthSystem>());
}

// An entity from Entity::Get has no actor, so the transform component and DriftSystem, which
// depend on one, are skipped without an error while the rest is added.
TEST_F(EntityContainerTest, LeavesOutWhatNeedsAnActor) {
    Write("containers/Cart",
          R"({"components": ["NameComponent", "RunhostTransformComponent"], "systems": ["DriftSystem"]})");
    Begin();
    Entity& cart = Fill("Cart");
    EXPECT_TRUE(cart.GetComponent<NameComponent>());
    EXPECT_FALSE(cart.GetComponent<RunhostTransformComponent>());
    EXPECT_FALSE(cart.GetSystem<DriftSystem>());
}

TEST_F(EntityContainerTest, InheritsFromReferencedAndConditionalContainers) {
    constexpr auto named = R"({"components": [{"type": "NameComponent", "values": {"DefaultName": "%"}}, "%"]})";
    const auto fillIn = [&](const std::string& name, const std::string& component) {
        // The last % stands for the extra component and the first for the name: fillIn("first",
        // "TextComponent") gives a NameComponent called first, plus a TextComponent.
        std::string text = named;
        text.replace(text.rfind('%'), 1, component);
        return text.replace(text.find('%'), 1, name);
    };
    Write("containers/First", fillIn("first", "TextComponent"));
    Write("containers/Second", fillIn("second", "ItemTagComponent"));
    Write("containers/Both", R"({"type": "ActorReferenceContainer", "references": ["First", "Second"]})");
    Write("containers/Own", R"({"type": "ActorReferenceContainer", "references": ["Both"],
                                "components": [{"type": "NameComponent", "values": {"DefaultName": "own"}}]})");
    Write("containers/Choice", R"({"type": "ConditionalContainer", "conditions": [
        {"predicates": [{"type": "IsTrue", "values": {"value": false}}], "container": "First"},
        {"predicates": ["IsTrue"], "container": "Second"}], "components": ["TextComponent"]})");
    Begin();
    // Both references bring a NameComponent, and the one listed first is kept.
    EXPECT_EQ(NameFrom("Both"), "first");
    EXPECT_EQ(NameFrom("Own"), "own");
    // The entries arrive through two levels: Own refers to Both, which refers to First and Second.
    EXPECT_TRUE(Fill("Own").ContainsMask<TextComponent>() && Fill("Own").ContainsMask<ItemTagComponent>());
    EXPECT_EQ(Fill("Own").ContainerID(), "Own");
    // The first condition is false, so the second supplies the name. The ID remains that of the
    // container that was asked, not of the chosen one.
    EXPECT_EQ(NameFrom("Choice"), "second");
    EXPECT_EQ(Fill("Choice").ContainerID(), "Choice");
}

TEST_F(EntityContainerTest, MergesAgainAfterRemoveReferences) {
    Write("containers/Text", R"({"components": ["TextComponent"]})");
    Write("containers/Item", R"({"components": ["ItemTagComponent"]})");
    Write("containers/Heir", R"({"type": "ActorReferenceContainer", "references": ["Text"]})");
    Begin();
    auto& heir = Load<ActorReferenceContainer>("Heir");
    heir.references = {&Load<EntityContainer>("Item")};
    // Drops the entries merged from Text when the container was loaded, but not the list of
    // references. The next fill merges again from that list, which now holds Item.
    heir.RemoveReferences();
    const Entity& entity = Fill("Heir");
    EXPECT_TRUE(entity.ContainsMask<ItemTagComponent>());
    EXPECT_FALSE(entity.ContainsMask<TextComponent>());
}

// The entries inherited from Base are left out, hence one component and one system. Both are new
// objects, so a caller may change them without touching the container.
TEST_F(EntityContainerTest, InstancesAreCopiesOfItsOwnEntries) {
    Write("containers/Base", R"({"components": ["TextComponent"], "systems": ["HealthSystem"]})");
    Write("containers/Cart", R"({"type": "ActorReferenceContainer", "references": ["Base"],
        "components": [{"type": "DriftComponent", "values": {"speed": 4}}], "systems": ["DriftSystem"]})");
    Begin();
    const auto& cart = Load<EntityContainer>("Cart");
    const auto components = cart.GetComponentsInstances();
    ASSERT_EQ(components.size(), 1u);
    EXPECT_EQ(dynamic_cast<DriftComponent&>(*components[0]).speed, 4);
    EXPECT_NE(components[0].get(), cart.GetComponent<DriftComponent>());
    const auto systems = cart.GetSystemsInstances();
    ASSERT_EQ(systems.size(), 1u);
    EXPECT_TRUE(dynamic_cast<DriftSystem*>(systems[0].get()));
    // The first batch is still alive here, so a different address proves that each call makes new
    // systems.
    EXPECT_NE(systems[0].get(), cart.GetSystemsInstances()[0].get());
}

struct FastDrift : IFastComponent {
    // The empty braces initialise the base IFastComponent, which comes before speed in the
    // aggregate.
    FastDrift In(const DriftComponent& component) { return *this = {{}, component.speed}; }
    void Out(DriftComponent& component) const { component.speed = speed; }
    float speed = 0;
};

// Only DriftComponent has a converter, and it comes from the referenced Base. NameComponent has
// none and is passed over without an error.
TEST_F(EntityContainerTest, FillsAFastEntityWithTheComponentsThatHaveAConverter) {
    Write("containers/Base", R"({"components": [{"type": "DriftComponent", "values": {"speed": 4}}]})");
    Write("containers/Spark",
          R"({"type": "ActorReferenceContainer", "references": ["Base"], "components": ["NameComponent"]})");
    Begin();
    const auto& container = Load<EntityContainer>("Spark");
    World& world = EntityManager::AddWorld();
    // The table is static and shared by all tests of the process, so the entry made here has to be
    // removed again.
    auto& converters = VOSKComponentToFastComponent::componentToResolvers;
    converters[typeid(DriftComponent)] = std::make_unique<ComponentToResolver<DriftComponent, FastDrift>>();
    const FastEntity spark = GetFastEntityFromContainer(container, world);
    // Cleared before the checks, because a failing ASSERT would leave the test early and the
    // converter would stay behind for the others.
    converters.clear();
    EXPECT_EQ(spark.FastWorld, &world.FastWorld());
    ASSERT_TRUE(spark.TryGetComponent<FastDrift>());
    EXPECT_EQ(spark.GetComponent<FastDrift>().speed, 4);
}

// Each message must lead a designer to the spot: the file, then the path through its entries down
// to the field. The cases include containers that refer to themselves, which must end in an error
// and not in endless recursion.
TEST_F(EntityContainerTest, NamesFileAndFieldOfAMistake) {
    const std::pair<const char*, const char*> mistakes[] = {
        {R"({"components": ["Nonsense"]})", R"(Bad.json: components[0] names "Nonsense", which is no component)"},
        {R"({"systems": ["Nonsense"]})", R"(Bad.json: systems[0] names "Nonsense", which is no system)"},
        {R"({"components": [{"type": "DriftComponent", "values": {"speed": "fast"}}]})",
         "Bad.json: components[0].DriftComponent.speed must be a number"},
        {R"({"components": [{"type": "DriftComponent", "values": {"sped": 1}}]})",
         R"(Bad.json: components[0].DriftComponent has no field "sped")"},
        {R"({"components": [{"type": "ViewReferenceComponent", "values": {"ViewReference": "Nobody"}}]})",
         R"(Bad.json: components[0].ViewReferenceComponent.ViewReference names "Nobody")"},
        {R"({"components": ["NameComponent", "NameComponent"]})", "Bad.json: NameComponent is there twice"},
        {R"({"type": "ActorReferenceContainer", "references": ["Bad"]})", "Bad.json: builds on itself"},
        {R"({"type": "ConditionalContainer", "conditions": [{"container": "Bad"}]})", "Bad.json: conditions lead back"},
        {R"({"components": [{"type": "RemoveDelayComponent", "values": {"Delay": -1}}]})",
         "Bad.json: components[0].RemoveDelayComponent.Delay must be"},
    };
    for (const auto& [text, error] : mistakes) {
        Write("containers/Bad", text);
        // Begin again for each case, because Bad has just been rewritten and must be read afresh.
        Begin();
        EXPECT_THAT([&] { Load<EntityContainer>("Bad"); }, ThrowsMessage<DataError>(HasSubstr(error)));
    }
}

TEST_F(EntityContainerTest, IsFoundByComponentType) {
    for (const std::string name : {"Apple", "Pear"})
        Write("containers/" + name, R"({"components": ["ItemTagComponent"]})");
    Write("containers/Hidden", R"({"components": ["ItemTagComponent", "IgnoreReferenceContainerTagComponent"]})");
    Write("containers/Preset", R"({"type": "PresetContainer", "components": ["ItemTagComponent"]})");
    Write("containers/Other", R"({"components": ["NameComponent"]})");
    Begin();
    // Hidden is left out by its tag, Preset by its container type, and Other because it lacks the
    // component. The result comes in the order of the names.
    const auto found = ContainersWith(TypesMap::GetComponentInfo<ItemTagComponent>());
    EXPECT_THAT(found, testing::ElementsAre(&Load<EntityContainer>("Apple"), &Load<EntityContainer>("Pear")));
}

TEST_F(EntityContainerTest, UnpackingKeepsExistingComponents) {
    Write("containers/Troll",
          R"({"components": [{"type": "NameComponent", "values": {"DefaultName": "Troll"}}, "TextComponent"],
                                  "systems": ["HealthSystem"]})");
    Begin();
    Entity& entity = Entity::Get("entity");
    entity.AddComponent<NameComponent>().DefaultName = "mine";
    const UnpackContainer unpacked(Load<EntityContainer>("Troll"));
    // An unpacked container can be asked for its contents before any entity is involved.
    EXPECT_EQ(unpacked.GetComponent<NameComponent>()->DefaultName, "Troll");
    EXPECT_TRUE(unpacked.GetSystem<HealthSystem>());
    EXPECT_FALSE(unpacked.GetSystem<DriftSystem>());
    // The entity's own NameComponent stays as it was; only what is missing gets added, and the
    // container ID is set.
    unpacked.InitEntity(entity);
    EXPECT_EQ(entity.GetComponent<NameComponent>()->DefaultName, "mine");
    EXPECT_EQ(entity.ContainerID(), "Troll");
    EXPECT_TRUE(entity.Init().GetSystem<HealthSystem>());
    // The entity was initialised in the line above, and from then on it can no longer be filled.
    EXPECT_THROW(unpacked.InitEntity(entity), std::logic_error);
}

TEST_F(EntityContainerTest, RemovesOnlyItsOwnEntries) {
    Write("containers/Troll", R"({"components": [{"type": "NameComponent", "values": {"DefaultName": "Troll"}}],
                                  "systems": ["HealthSystem"]})");
    Write("containers/Chief",
          R"({"type": "ActorReferenceContainer", "references": ["Troll"], "systems": ["DriftSystem"],
        "components": [{"type": "NameComponent", "values": {"DefaultName": "Chief"}}, "TextComponent"]})");
    Begin();
    auto& chief = Load<EntityContainer>("Chief");
    // The second round shows that removing an absent entry does nothing; in particular it must not
    // reach into Troll.
    for (int i = 0; i < 2; ++i) chief.RemoveComponent(ComponentBluePrintContainer<NameComponent>());
    // With its own entry gone, the inherited NameComponent that it had hidden comes forward.
    EXPECT_EQ(NameFrom("Chief"), "Troll");
    EXPECT_TRUE(Fill("Chief").GetComponent<TextComponent>());

    // The container's own systems come before the inherited ones, so the front is DriftSystem, and
    // HealthSystem from Troll remains.
    chief.RemoveSystem(chief.Systems().front());
    ASSERT_EQ(chief.Systems().size(), 1u);
    EXPECT_TRUE(Fill("Chief").GetSystem<HealthSystem>());
}

// The list goes from [Name, Text] to [Text, Name]: the old entry is taken out and the new one
// appended. Code that keeps positions in such a list must expect them to shift.
TEST_F(EntityContainerTest, AReplacedComponentOfAListMovesToItsEnd) {
    Write("containers/Troll", R"({"components": [{"type": "NameComponent", "values": {"DefaultName": "Troll"}}]})");
    Begin();
    std::vector<foundation::Ref<BaseComponent>> list;
    AddOrReplace(list, ComponentBluePrintContainer<NameComponent>());
    AddOrReplace(list, ComponentBluePrintContainer<TextComponent>());
    const ComponentBluePrint& named = Load<EntityContainer>("Troll").Components().front();
    AddOrReplace(list, named);
    ASSERT_EQ(list.size(), 2u);
    EXPECT_EQ(dynamic_cast<NameComponent&>(*list[1]).DefaultName, "Troll");
    // The list receives a copy, so changing it does not alter the blueprint in the container.
    EXPECT_NE(list[1].get(), &named.GetVOSKComponent());
}

TEST_F(EntityContainerTest, APredicateOnContainersIsReadFromData) {
    for (const std::string name : {"Troll", "Cart"}) Write("containers/" + name, "{}");
    Begin();
    PredicateContainerBluePrint predicate;
    foundation::ReadValue(foundation::Json::parse(R"({"type": "IsNamed", "values": {"name": "Troll"}})"), predicate,
                          foundation::Where("test"));
    EXPECT_TRUE(predicate->IsReady(Load<EntityContainer>("Troll")));
    EXPECT_FALSE(predicate->IsReady(Load<EntityContainer>("Cart")));
    // IsTrue exists, but as a predicate on entities, so reading it into a container predicate is a
    // data error.
    EXPECT_THROW(foundation::ReadValue(foundation::Json("IsTrue"), predicate, foundation::Where("test")), DataError);
}

}   // namespace
