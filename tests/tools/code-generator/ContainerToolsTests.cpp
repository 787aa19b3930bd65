/*
 * Checks which blueprints and types the code generator finds a container to require, in what
 * order, and what a history records of a container. The fixture turns a piece of JSON into a
 * loaded container, which the tests hand to RequirementChecker or History. Where a test needs
 * types of its own, it passes a handmade list instead of ProgramTypes(). ElementsAre fixes the
 * number and order of the results as well as their names.
 */
#include "framework/engine-binding/containers/EntityContainer.h"
#include "tests/framework/engine-binding/BindingTest.h"
#include "tools/code-generator/ProgramTypes.h"
#include "tools/code-generator/containers/History.h"
#include "tools/code-generator/containers/RequirementChecker.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core::Generator;
using namespace VOSKFramework::Runhost;
using testing::ElementsAre;

namespace {

class ContainerToolsTest : public BindingTest {
protected:
    // The JSON is written before Begin, and the container is then loaded by the name its file was
    // given.
    const EntityContainer& Container(const std::string& json) {
        Write("containers/Sample", json);
        Begin();
        return Load<EntityContainer>("Sample");
    }
};

TEST_F(ContainerToolsTest, SystemsStateTheirRequirementsBeforeComponents) {
    const auto& container = Container(
        R"({"components": ["UITagComponent", "RunhostTransformComponent"], "systems": ["CountersHolderSystem"]})");
    // RunhostTransformComponent is listed as required although the container already holds it, so
    // the result isn't a list of what is missing.
    EXPECT_THAT(RequirementChecker::RequiredAtContainerBPs(container, ProgramTypes()),
                ElementsAre("CountersHolderComponentBluePrint", "RunhostTransformComponentBluePrint",
                            "RunhostRectTransformComponentBluePrint"));
}

TEST_F(ContainerToolsTest, ASystemStatesItsOwnFieldsBeforeThoseOfItsBase) {
    const auto& container = Container(R"({"systems": ["DrawResourceByPrefabFromEntityToUIEntitySystem"]})");
    EXPECT_THAT(RequirementChecker::RequiredTypes(container),
                ElementsAre("DrawMoveConfigComponent", "ViewReferenceGameObjectComponent",
                            "ParticleResourceCapacityComponent"));
}

TEST_F(ContainerToolsTest, ARequiredInterfaceStandsForItsFirstComponentAndItsFirstSystem) {
    const auto& container = Container(R"({"components": ["UITagComponent"]})");
    const std::string required = "RunhostTransformComponent";
    // S stands first in this list but comes out last, since components go before systems. B has
    // the same interface as A and is left out, because one component is enough.
    const Types types{{.name = "S", .interfaces = {"ISystem", required}},
                      {.name = "A", .interfaces = {"IComponent", required}},
                      {.name = "B", .interfaces = {"IComponent", required}}};
    EXPECT_THAT(RequirementChecker::RequiredAtContainerBPs(container, types), ElementsAre("ABluePrint", "SBluePrint"));
}

TEST(RequirementChecker, RecognisesOnlyDirectBluePrintClasses) {
    const TypeReference base{"ComponentBluePrintContainer`1", "", {"A"}};
    // The heir has the generic base too, but behind ABluePrint, so finding that base somewhere
    // among the bases isn't enough.
    const TypeFacts bluePrint{.name = "ABluePrint", .bases = {base}}, heir{.bases = {{"ABluePrint"}, base}};
    EXPECT_TRUE(RequirementChecker::IsAlrdyHaveComponentBluePrint({{}, bluePrint}, "A"));
    EXPECT_FALSE(RequirementChecker::IsAlrdyHaveComponentBluePrint({bluePrint}, "B"));
    EXPECT_FALSE(RequirementChecker::IsAlrdyHaveComponentBluePrint({heir}, "A"));
    EXPECT_FALSE(RequirementChecker::IsAlrdyHaveSystemBluePrint({bluePrint}, "A"));
}

TEST(RequirementChecker, AMethodHasNoUnderlyingType) {
    EXPECT_EQ(RequirementChecker::GetMemberUnderlyingType({.type = {"Action"}, .kind = MemberFacts::Kind::Event}).name,
              "Action");
    EXPECT_THROW(RequirementChecker::GetMemberUnderlyingType({.kind = MemberFacts::Kind::Method}),
                 std::invalid_argument);
}

TEST_F(ContainerToolsTest, AHistoryRecordsEachBluePrintAndTheTime) {
    const auto& container = Container(R"({
        "components": ["UITagComponent", {"type": "HealthComponent", "values": {"baseValue": 30}}],
        "systems": ["HealthSystem"]})");
    // The history takes the time while it is built, so the clock is set before that. It is put
    // back before the checks, where a failing ASSERT would leave the test early.
    foundation::Clock::SimulateWallClock({946'684'800'000});   // 2000-01-01
    const Editor::History history(container);
    foundation::Clock::UseRealWallClock();

    EXPECT_EQ(history.Name, "Sample");
    // The cast compares the bits as an unsigned number, because the top bit would make a signed
    // one negative.
    EXPECT_EQ(static_cast<std::uint64_t>(history.DateTimeSave), (1ull << 63) + 630'822'816'000'000'000);
    ASSERT_EQ(history.componentHistories.size(), 2u);
    const auto& health = history.componentHistories[1];
    EXPECT_EQ(health.Name, "HealthComponent");
    EXPECT_EQ(health.Index, foundation::HashOfName("HealthComponent"));
    EXPECT_THAT(health.JSON, testing::HasSubstr(R"(    "baseValue": 30)"));
    ASSERT_EQ(history.systemHistories.size(), 1u);
    EXPECT_EQ(history.systemHistories[0].Index, foundation::HashOfName("HealthSystem"));
}

}   // namespace
