/*
 * Checks how graph files are read: which start and stop nodes count, how one file borrows the
 * nodes of another, what is said about a wrong file, and whether the registered node types can be
 * read at all. Errors are compared as text, so their wording is part of what these tests hold
 * fixed. The last test even steers by it: it takes the name of a missing field from the message.
 */
#include "foundation/Fields.h"
#include "game/strategies/graph/RuleNodes.h"
#include "tests/game/strategies/GraphTest.h"

#include <gmock/gmock.h>

namespace Strategies {
namespace {

using foundation::DataError;
using foundation::Json;
using testing::HasSubstr;

// Only a DataError becomes text; other exceptions pass through and fail the test. The text "no
// error" stands for a normal return.
std::string ErrorOf(const std::function<void()>& run) {
    try {
        run();
    } catch (const DataError& error) {
        return error.what();
    }
    return "no error";
}

TEST_F(GraphTest, FirstStartAndFirstForceStopNodeCount) {
    Write("Twice", R"({
        "a": {"type": "StartDecision", "values": {"startDecision": "one"}}, "one": {"type": "LastMark", "values": {"Text": "1"}},
        "b": {"type": "StartDecision", "values": {"startDecision": "two"}}, "two": {"type": "LastMark", "values": {"Text": "2"}},
        "c": {"type": "OnForceStopNode", "values": {"Stop": "three"}}, "three": {"type": "LastMark", "values": {"Text": "3"}},
        "d": {"type": "OnForceStopNode", "values": {"Stop": "two"}}})");
    Entity& entity = Entity::Get("Unit").Init();
    Load("Twice").Execute(entity);
    Load("Twice").ForceStop(entity);
    // The nodes a and c win: their chains mark 1 and 3, while b or d would have left a 2.
    EXPECT_EQ(marks, "13");
}

TEST_F(GraphTest, StrategiesShareAGraphUnderTheirOwnNames) {
    Write("Gun", Start(R"({"a": {"type": "LastMark", "values": {"Text": "fire"}},
        "stop": {"type": "OnForceStopNode", "values": {"Stop": "b"}}, "b": {"type": "LastMark", "values": {"Text": "!"}}})"));
    WriteFile("strategies/Laser.json", R"({"graph": "Gun"})");
    WriteFile("strategies/Both.json", R"({"graph": "Gun", "nodes": {"a": "StartDecision"}})");
    WriteFile("strategies/Itself.json", R"({"graph": "Itself"})");
    Entity& entity = Entity::Get("Unit").Init();
    // Load has already called Init, so this prepares the graph a second time; the chains must
    // still run as before.
    Load("Laser").ForceInit();
    Load("Laser").Execute(entity);
    Load("Laser").ForceStop(entity);
    EXPECT_EQ(marks, "fire!");
    EXPECT_NE(Load("Laser").StrategyIndex(), Load("Gun").StrategyIndex());
    EXPECT_THAT(ErrorOf([&] { Load("Both"); }), HasSubstr(R"(strategies/Both.json has both "nodes" and "graph")"));
    // Load and Execute both stand inside the check, so it doesn't matter which of them notices
    // that the graph names itself.
    EXPECT_ANY_THROW(Load("Itself").Execute(entity));
}

// Names and parameters must match in number, with a leading Entity& not counted: Entity&, float
// needs one name. A second Entity& is a port again, so two of them with no name don't pass.
static_assert(NamesEveryPort<float, float>(2) && NamesEveryPort<Entity&, float>(1));
static_assert(!NamesEveryPort<float, float>(1) && !NamesEveryPort<Entity&, Entity&>(0) && !NamesEveryPort<float>(2));

TEST_F(GraphTest, ErrorsOfAFileNameNodeFieldAndLink) {
    // A case's place in the list is its file name, so the errors that mention strategies/0.json
    // and strategies/6.json depend on the order. Add new cases at the end or adjust those numbers.
    const struct {
        std::string_view nodes, error;
    } cases[] = {
        {R"({"a": "StartNode"})", R"(strategies/0.json: nodes.a names "StartNode", which is no strategy node)"},
        {R"({"a": {"type": "FloatNode", "values": {"Value": 1}}})", R"(nodes.a.FloatNode has no field "Value")"},
        {R"({"a": {"type": "FloatNode", "values": {"SetValue": "1"}}})", "nodes.a.FloatNode.SetValue must be a number"},
        {R"({"a": {"type": "StartDecision", "values": {"startDecision": "b"}}})",
         R"(nodes.a.StartDecision.startDecision leads to "b", which is no node of this graph)"},
        {R"({"a": {"type": "StartDecision", "values": {"startDecision": "b"}}, "b": "FloatNode"})",
         R"(nodes.a.StartDecision.startDecision can't lead to "b", a FloatNode)"},
        {R"({"a": {"type": "IntToFloat", "values": {"In": "b"}}, "b": "FloatNode"})",
         R"(nodes.a.IntToFloat.In can't lead to "b", a FloatNode)"},
        {R"({"a": "FloatNode", "a": "IntNode"})", R"(strategies/6.json has two "a" in one object)"},
        {R"({"a": "WaitNode"})", R"(nodes.a.WaitNode needs "Next")"},
        {R"({"a": {"type": "GetSquareFloat", "values": {"A": "b"}}, "b": {"type": "GetSquareFloat", "values": {"A": "a"}}})",
         R"(nodes.b.GetSquareFloat.A makes "a" ask for its own value)"},
        {R"({"a": {"type": "IsHaveComponentNode", "values": {"ComponentMask": "HealthTag"}}})",
         R"(ComponentMask names "HealthTag", which is no component)"},
        {R"({"a": {"type": "SetStateNode", "values": {"State": "Plain"}}})",
         R"(nodes.a.SetStateNode.State names "Plain", which is no State)"},
        {R"({"a": {"type": "WaitNode", "values": {"WaitTime": -1, "Next": "a"}}})", "nodes.a.WaitNode.WaitTime must"},
    };
    // This is a Strategy, so the link from SetStateNode finds a graph of the wrong type.
    Write("Plain", "{}");
    for (int i = 0; const auto& [nodes, error] : cases) Write(std::to_string(i++), nodes);
    for (int i = 0; const auto& [nodes, error] : cases) {
        const std::string name = std::to_string(i++);
        EXPECT_THAT(ErrorOf([&] { Load(name); }), HasSubstr(error));
    }
}

// Each registered node is read from JSON; for every field that it needs, candidates are tried until one is accepted.
TEST_F(GraphTest, EveryNodeCanStandInAFile) {
    Json identifiers;
    // One identifier called Name in each of these kinds lets a single candidate fit fields of
    // different kinds.
    for (const char* const kind :
         {"ActionIdentifier", "AdditionalAbilityIdentifier", "AnimationEventIdentifier", "AnimatorParameterIdentifier",
          "CounterIdentifierContainer", "GameStateIdentifier", "UIAccessIdentifier"})
        identifiers[kind] = Json::array({"Name"});
    WriteFile("identifiers.json", identifiers.dump());
    WriteFile("containers/Ability.json", "{}");
    Write("Graph", "{}");
    Write("Dilemma", "{}", "DilemmaStrategy");
    Write("Lasting", "{}", "State");
    // The nodes below are read with ReadValue and not with Load, so assets has to be built here.
    assets.emplace(folder);

    // A stock of nodes with different results for a tried node to link to. A new node type with a
    // port that none of them fits needs an addition here.
    const std::string_view others = R"({
        "step": "EmptyFinalNode", "float": "FloatNode", "int": "IntNode", "bool": "BoolNode", "text": "StringNode",
        "vector": "Vector3Node", "sprite": "SpriteNode", "entity": "GetStrategyOwner", "filter": "FilterNode",
        "entities": "GetEntitiesFilterNode", "direction": "MoveDirectionComponentGetDirection", "place": "GetTransformNode",
        "body": "Rigidbody2DProviderComponentGetGet",
        "list": {"type": "GetEntitiesOverlapSphereCast",
                 "values": {"TargetsCount": "int", "PointOfCast": "vector", "RadiusOfCast": "float"}},
        "actor": {"type": "GetActorNode", "values": {"UIAccessIdentifier": "Name"}},
        "button": {"type": "GetButtonNode", "values": {"AccessIdentifier": "Name"}},
        "image": {"type": "GetImage", "values": {"AccessIdentifier": "Name"}},
        "label": {"type": "GetTextMeshPro", "values": {"AccessIdentifier": "Name"}}, "object": "GetGameObjectMetaNode"})";
    std::vector<Json> candidates{
        "Name",
        "Ability",
        "Graph",
        "Dilemma",
        "Lasting",
        "IsDeadTagComponent",
        "QuestManualStartPredicate",
        Json::parse(R"({"type": "SetAnimationTrigger", "values": {"TriggerParameter": "Name"}})")};
    const Json pool = Json::parse(others);
    for (const auto& [name, node] : pool.items()) candidates.emplace_back(name);

    // Reads the stock together with the tried node, as links are looked up by name within one
    // list.
    const auto errorWith = [&](const Json& tried) {
        Json nodes = pool;
        nodes["tried"] = tried;
        return ErrorOf([&] {
            NodeList read;
            foundation::ReadValue(nodes, read, foundation::Where("graph"));
        });
    };
    for (const auto& [hash, type] : foundation::Registry<BaseDecisionNode>::All()) {
        Json tried{{"type", type.name}, {"values", Json::object()}};
        std::string error = errorWith(tried);
        // The message ends with the field in quotes. The text before the name takes 7 characters
        // and the closing quote makes it 8, so a tail of 12 characters, needs "Next", yields the 4
        // of Next. The loop ends once no field is reported missing.
        for (auto needs = error.find("needs \""); needs != std::string::npos; needs = error.find("needs \"")) {
            const std::string field = error.substr(needs + 7, error.size() - needs - 8);
            for (const Json& candidate : candidates) {
                tried["values"][field] = candidate;
                error = errorWith(tried);
                // An error that no longer names the field means that the candidate was accepted
                // and reading went on to the next field or to the end. If none fits, the last
                // error remains and fails the check below.
                if (error.find("." + field) == std::string::npos) break;
            }
        }
        EXPECT_EQ(error, "no error") << type.name;
    }
}

}   // namespace
}   // namespace Strategies
