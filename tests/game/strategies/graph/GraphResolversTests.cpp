/*
 * Holds the binary form of graphs and nodes fixed: recorded bytes must read into the expected
 * settings and be written back unchanged. Map serves both directions, and ValuesOf shows a node as
 * JSON for the comparison. A graph that comes from Map hasn't passed through Load, so the test
 * that follows its links calls Init itself.
 */
#include "framework/core/serialization/ResolversMap.h"
#include "game/strategies/nodes/StateNodes.h"
#include "tests/Hex.h"
#include "tests/game/strategies/GraphTest.h"

#include <gmock/gmock.h>

namespace Strategies {
namespace {

using foundation::Bytes;
using foundation::Json;
using testing::HasSubstr;
using testing::ThrowsMessage;

class GraphResolvers : public GraphTest {
protected:
    static const ResolversMap& Map() { return EntityManager::ResolversMap(); }
    // Goes through the type record, so the fields of the actual class are written though only the
    // base is known here.
    static Json ValuesOf(BaseDecisionNode& node) {
        return foundation::WriteFields(node.GetTypeRecord().whole(&node), node.GetTypeRecord().fields());
    }
};

TEST_F(GraphResolvers, AGraphHasItsFixedBytesAndComesBackLinked) {
    // The nodes start and end lead to each other, so the links can't be written by nesting one
    // node in another.
    Write("Idle", R"({"start": {"type": "StartDecision", "values": {"startDecision": "end"}},
                      "end": {"type": "CompleteFinalNode", "values": {"node": "start"}}})");
    const Bytes bytes =
        Hex("9E AD 97 4B 92 92 93 00 C4 05 BC 17 DD 33 90 91 92 AD 73 74 61 72 74 44 65 63 69 73 69 6F "
            "6E 01 93 01 C4 05 23 97 99 7D 90 91 92 A4 6E 6F 64 65 00 A4 49 64 6C 65");
    EXPECT_EQ(Map().SerializeCustom(Load("Idle")), bytes);

    const auto graph = Map().Deserialize<Strategy>(bytes);
    EXPECT_EQ(graph->StrategyIndex(), Load("Idle").StrategyIndex());
    EXPECT_EQ(Map().SerializeCustom(*graph), bytes);

    Map().DeserializeTo(&Load("Idle"), bytes);   // a graph that was prepared starts from its new nodes
    EXPECT_NO_THROW(Load("Idle").Execute(Entity::Get("runner").Init()));
}

TEST_F(GraphResolvers, NodesKeepTheirRecordedSettings) {
    const std::pair<const char*, const char*> cases[]{
        {"68 AB 95 44 92 CA 3F 00 00 00 CA 40 00 00 00", R"({"WaitTime": 0.5, "MaxWaitTime": 2.0})"},
        {"B5 16 92 32 92 A2 48 69 C3", R"({"IsOnline": true, "PrintEntityGUID": true, "PauseApplication": false,
                                           "ContainerID": false, "DebugMessage": "Hi"})"},
        {"B8 B5 04 9A 91 D2 DD 50 CE EE", R"({"ComponentMask": "HealthComponent"})"},
        {"B9 A5 76 2C 91 D2 DD 50 CE EE", R"({"ComponentMask": "HealthComponent"})"},
        {"B3 B1 CC 41 90", "{}"},
        {"6D 1B F2 22 90", "{}"},
        {"DF 7B 8C 9B 90", "{}"},
        {"E0 CD 2A BD 90", "{}"},
    };
    for (const auto& [bytes, values] : cases) {
        const auto node = Map().Deserialize<BaseDecisionNode>(Hex(bytes));
        // The JSON check catches a value that is misread and yet written back to the same bytes.
        EXPECT_EQ(ValuesOf(*node), Json::parse(values));
        EXPECT_EQ(Map().SerializeCustom(*node), Hex(bytes));
    }
}

TEST_F(GraphResolvers, EachNodeGetsItsOwnCopyOfANestedGraph) {
    Write("Rest", R"({"tick": {"type": "UpdateStateNode", "values": {"Update": "out"}}, "out": "ExitStateNode"})",
          "State");
    Write("Guard", R"({"a": {"type": "SetStateNode", "values": {"State": "Rest", "Exit": "b"}},
                       "b": {"type": "SetStateNode", "values": {"State": "Rest", "Exit": "a"}}})");
    const auto graph = Map().Deserialize<Strategy>(Map().SerializeCustom(Load("Guard")));
    graph->Init();
    const auto &first = dynamic_cast<SetStateNode&>(*graph->nodes[0]),
               &second = dynamic_cast<SetStateNode&>(*graph->nodes[1]);
    // Exit is a link within the graph, so it must point at the very node in the list. State is a
    // graph of its own, and the two nodes may not share one.
    EXPECT_EQ(first.Exit.get(), &second);
    EXPECT_NE(first.State.get(), second.State.get());
    EXPECT_EQ(second.State->Name(), "Rest");
    // Update is set although only the outer graph got an Init call here.
    EXPECT_NE(second.State->Update, nullptr);
}

TEST_F(GraphResolvers, WhatHasNoRecordIsAnError) {
    // A nested graph is written into its holder, so two graphs that hold each other would never
    // end; the error has to stop that.
    Write("Ping", R"({"a": {"type": "ChangeStrategyDecision", "values": {"Strategy": "Pong"}}})");
    Write("Pong", R"({"a": {"type": "ChangeStrategyDecision", "values": {"Strategy": "Ping"}}})");
    // This node can be read from JSON but has no resolver for the binary form.
    Write("Odd", R"({"a": "EmptyFinalNode"})");
    EXPECT_THAT([&] { Map().SerializeCustom(Load("Ping")); },
                ThrowsMessage<std::exception>(HasSubstr("Ping leads back")));
    EXPECT_THAT([&] { Map().SerializeCustom(Load("Odd")); },
                ThrowsMessage<std::exception>(HasSubstr("we dont have needed resolver for EmptyFinalNode, mby")));
    EXPECT_THAT([&] { Map().Deserialize<Strategy>(Hex("39 30 00 00 90")); },
                ThrowsMessage<std::exception>(HasSubstr("we dont have needed resolver for 12345, mby")));
    EXPECT_THROW(Map().Deserialize<Strategy>(Hex("9E AD 97")), std::out_of_range);

    const foundation::Log::Capture capture;
    // A node where a graph is wanted gives null and a log entry, not an exception as in the cases
    // above, so a caller has to check the result.
    EXPECT_EQ(Map().Deserialize<Strategy>(Hex("B3 B1 CC 41 90")), nullptr);
    EXPECT_THAT(capture.entries.back().text, HasSubstr("we cant cast ChainEnd to Strategy"));
}

}   // namespace
}   // namespace Strategies
