/*
 * Checks nodes that compute a value or choose a branch, mostly by tables of type, inputs and
 * expected result. Make turns a row into a small graph: the node itself, a constant node for each
 * input whose name describes one, and two marking nodes as branches. Value nodes are then asked
 * through ValueAs, which turns the result into JSON for the comparison, and branch nodes are
 * executed and judged by their mark. The last two tests cover counters of the wrong kind and nodes
 * without a component.
 */
#include "foundation/Fields.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "tests/game/strategies/GraphTest.h"

#include <gmock/gmock.h>

#include <regex>

namespace Strategies {
namespace {

using foundation::Json;

// In the tables, an input's name makes the constant node that it leads to: "f2.5", "i7", "b1", "sText", "v1,2,3".
class ValueNodeTest : public GraphTest {
protected:
    // The first letter chooses the node type and the rest is its value. For example, "v1,2,3"
    // becomes the JSON array [1,2,3], and "i-12" an IntNode with -12.
    static Json Constant(const std::string& name) {
        const std::string value = name.substr(1);
        switch (name[0]) {
            case 'f':
                return {{"type", "FloatNode"}, {"values", {{"SetValue", std::stof(value)}}}};
            case 'i':
                return {{"type", "IntNode"}, {"values", {{"ValueInt", std::stoi(value)}}}};
            // Only "b1" is true.
            case 'b':
                return {{"type", "BoolNode"}, {"values", {{"SetValue", value == "1"}}}};
            case 's':
                return {{"type", "StringNode"}, {"values", {{"Text", value}}}};
            // Takes every other letter as a vector. Make lets no name but those with "v" come
            // here.
            default:
                return {{"type", "Vector3Node"}, {"values", {{"Vector3", Json::parse("[" + value + "]")}}}};
        }
    }

    // Builds the graph around one node and gives that node. The reference leads into `read`, so it
    // is valid only until the next call.
    const BaseDecisionNode& Make(std::string_view type, const Json& values) {
        Json nodes{{"node", {{"type", type}, {"values", values}}}};
        // The whole string must match, so enum names such as "Divide" or "Percent" stay plain
        // values. Any string that starts with a small "s" counts as a constant, however, so no
        // other value in a table may start so. Inputs with the same name, as in the row with
        // "v1,1,1" twice, share one node.
        for (const auto& [field, value] : values.items())
            if (value.is_string() &&
                std::regex_match(std::string(value), std::regex("[fi]-?[0-9.]+|b[01]|s.*|v[-0-9.,]+")))
                nodes[std::string(value)] = Constant(value);
        // Added for every node, also for those that do not branch. Each one marks its own name, so
        // the mark tells which way was taken.
        for (const char* const way : {"Positive", "Negative"})
            nodes[way] = {{"type", "LastMark"}, {"values", {{"Text", way}}}};
        // The tested node was put into the object first, so it is the front of the list after
        // reading.
        read.clear();
        foundation::ReadValue(nodes, read, foundation::Where(std::string(type)));
        return *read.front();
    }

    // Gives nothing if the node's value has another type than T, so a caller can try one type
    // after the other.
    template <class T> std::optional<Json> ValueAs(const BaseDecisionNode& node) {
        const auto* const value = dynamic_cast<const GenericNode<T>*>(&node);
        return value ? std::optional(foundation::WriteValue<T>(value->Value(entity))) : std::nullopt;
    }

    NodeList read;
    // Its ID shows up in the error text that the division by zero logs.
    Entity& entity = Entity::Get("Unit").Init();
};

// The rows also fix what happens on unusual input: an unset string counts as empty, progress
// outside 0 to 1 is clamped, and a zero vector stays zero when normalised instead of becoming NaN.
TEST_F(ValueNodeTest, ValueNodesComputeTheirResult) {
    // Percent takes ValueB as a share of ValueA: 3% of 200 is 6, and 200 * 6 = 1200. For ints, the
    // 270 fits a division that comes before the multiplication: 250 / 100 is 2, times 10 is 20,
    // and 250 + 20 = 270 instead of 275. Floats count as equal within a small tolerance, which
    // lies between 0.0000005 and 0.00001 near 1.
    const struct {
        std::string_view type, fields, value;
    } cases[] = {
        {"FloatNode", "{}", "1"},
        {"IntNode", "{}", "0"},
        {"BoolNode", "{}", "false"},
        {"IntToFloat", R"({"In": "i3"})", "3"},
        {"IntToString", R"({"In": "i-12"})", R"("-12")"},
        {"FloatToString", R"({"In": "f2.5"})", R"("2.5")"},
        {"CombineString", R"({"A": "sab", "B": "sc"})", R"("abc")"},
        {"CombineString", R"({"B": "sc"})", R"("c")"},
        {"FloatMultiplier", R"({"ValueA": "f2.5", "ValueB": "f4"})", "10"},
        {"FloatDivideNode", R"({"ValueA": "f9", "ValueB": "f2"})", "4.5"},
        {"FloatDivideNode", R"({"ValueA": "f9", "ValueB": "f0"})", "0"},
        {"MathFloatOperationsNode", R"({"ValueA": "f5", "ValueB": "f0", "CalculationType": "Divide"})", "-1"},
        {"MathFloatOperationsNode",
         R"({"ValueA": "f200", "ValueB": "f3", "CalculationType": "Multiply", "ValueType": "Percent"})", "1200"},
        {"MathIntOperationsNode", R"({"ValueA": "i250", "ValueB": "i10", "ValueType": "Percent"})", "270"},
        {"GetSquareFloat", R"({"A": "f-3"})", "9"},
        {"LerpFloatNode", R"({"From": "f2", "To": "f6", "Progress": "f0.25"})", "3"},
        {"LerpFloatNode", R"({"From": "f2", "To": "f6", "Progress": "f1.5"})", "6"},
        {"LerpFloatNode", R"({"From": "f2", "To": "f6", "Progress": "f-0.2"})", "2"},
        {"LerpVector3", R"({"From": "v0,0,0", "To": "v2,4,6", "Progress": "f0.5"})", "[1,2,3]"},
        {"DirectionNode", R"({"To": "v1,2,3", "From": "v1,0,0"})", "[0,2,3]"},
        {"DirectionNode", R"({"To": "v0,9,0", "From": "v0,4,0", "Normilized": true})", "[0,1,0]"},
        {"DirectionNode", R"({"To": "v1,1,1", "From": "v1,1,1", "Normilized": true})", "[0,0,0]"},
        {"GetSqrDistanceBetweenPoints", R"({"PointA": "v1,2,3", "PointB": "v1,5,7"})", "25"},
        {"GetFloatBasedOnBool", R"({"TrueValue": "f1", "FalseValue": "f2", "Check": "b1"})", "1"},
        {"GetFloatBasedOnBool", R"({"TrueValue": "f1", "FalseValue": "f2", "Check": "b0"})", "2"},
        {"CompareFloatGenericNode", R"({"ValueA": "f1.0", "ValueB": "f1.0000005"})", "true"},
        {"CompareFloatGenericNode", R"({"ValueA": "f1.0", "ValueB": "f1.00001"})", "false"},
        {"CompareFloatGenericNode", R"({"ValueA": "f1", "ValueB": "f2", "Operations": "LessOrEqual"})", "true"},
    };
    for (const auto& [type, fields, expected] : cases) {
        const BaseDecisionNode& node = Make(type, Json::parse(fields));
        // The node's type is not in the table, so the types are tried in turn. A new row must give
        // one of these five, because the comparison needs a value.
        auto value = ValueAs<float>(node);
        if (!value) value = ValueAs<int>(node);
        if (!value) value = ValueAs<bool>(node);
        if (!value) value = ValueAs<std::string>(node);
        if (!value) value = ValueAs<glm::vec3>(node);
        EXPECT_EQ(*value, Json::parse(expected)) << type << " " << fields;
    }
    // Two rows divide by zero, with the results 0 and -1, but only one of them may log an error.
    EXPECT_EQ(log.entries.size(), 1u);
    EXPECT_TRUE(log.Has(foundation::Log::Level::Error, "we divide on zero Unit"));
}

TEST_F(ValueNodeTest, BranchNodesTakeTheRightBranch) {
    // Rows without "Operations" test the default, which accepts equal values.
    const struct {
        std::string_view type, fields;
        bool isPositive;
    } cases[] = {
        {"BoolDecisionNode", R"({"OuterDecision": "b1"})", true},
        {"BoolDecisionNode", R"({"OuterDecision": "b0"})", false},
        {"CompareIntGenericNode", R"({"A": "i4", "B": "i4"})", true},
        {"CompareIntNode", R"({"IntValue": "i3", "Value": 3, "Operations": "MoreOrEqual"})", true},
        {"CompareIntNode", R"({"IntValue": "i3", "Value": 3, "Operations": "InMore"})", false},
        {"CompareFloatNode", R"({"ValueA": "f1", "ValueB": "f2", "Operations": "InLess"})", true},
        {"CompareFloatNode", R"({"ValueA": "f2", "ValueB": "f2", "Operations": "InLess"})", false},
        {"CompareFloatNode", R"({"ValueA": "f2", "ValueB": "f2"})", true},
    };
    for (const auto& [type, fields, isPositive] : cases) {
        Json values = Json::parse(fields);
        // These two names do not match the pattern for constants, so they lead to the marking
        // nodes that Make adds.
        values.update({{"Positive", "Positive"}, {"Negative", "Negative"}});
        const auto& node = Make(type, values);
        // The marks of the row before would otherwise add up with this one.
        marks.clear();
        dynamic_cast<const IDecisionNode&>(node).Execute(entity);
        EXPECT_EQ(marks, isPositive ? "Positive" : "Negative") << type << " " << fields;
    }
}

TEST_F(GraphTest, ACounterOfAnotherKindIsAnErrorAndAMissingOneIsNotCached) {
    WriteFile("identifiers.json", R"({"CounterIdentifierContainer": ["Ammo"]})");
    Write("Cache", Start(R"({"a": {"type": "CacheFloatCounterNode", "values": {"CounterID": "Ammo", "Next": "b"}},
        "b": {"type": "LastMark", "values": {"Text": "b"}}})"));
    Write(
        "Set",
        Start(
            R"({"a": {"type": "SetFloatCounterNode", "values": {"Counter": "Ammo", "Next": "b"}}, "b": "EmptyFinalNode"})"));
    Entity& gun = Entity::Get("Gun").Init();
    auto& counters = gun.AddComponent<CountersHolderComponent>();
    // The gun has no such counter yet. The node must go on to Next without remembering that it
    // found none.
    Load("Cache").Execute(gun);
    EXPECT_EQ(marks, "b");

    // Hashing the name gives the ID that the graphs use, but this counter holds an int where they
    // want a float.
    counters.GetOrAddIntCounter(foundation::HashOfName("Ammo")).SetValue(6);
    // "Cache" already ran on this gun without a counter. If that result had been kept, the second
    // run would pass quietly instead of throwing.
    for (const char* const graph : {"Cache", "Set"})
        EXPECT_THAT([&] { Load(graph).Execute(gun); },
                    testing::ThrowsMessage<std::exception>(testing::HasSubstr("Ammo is no ICounter<float>")));
}

TEST_F(GraphTest, ANodeWithoutAKnownComponentIsReported) {
    for (const char* const type : {"IsHaveComponentNode", "IsHaveWorldSingleComponentNode", "RemoveComponentNode"}) {
        // Otherwise the message of the type before would satisfy the check.
        log.entries.clear();
        // Made directly from the registry and not read from JSON, so no component name was ever
        // set. The caller owns what create() gives, and the cast is needed because it is not typed
        // as a node.
        const std::unique_ptr<BaseDecisionNode> node(
            static_cast<BaseDecisionNode*>(foundation::Registry<BaseDecisionNode>::Find(type)->create()));
        // Init alone must report the problem; the node is not executed.
        node->Init();
        EXPECT_TRUE(log.Has(foundation::Log::Level::Error, "is have component node contains wrong mask 0")) << type;
    }
}

}   // namespace
}   // namespace Strategies
