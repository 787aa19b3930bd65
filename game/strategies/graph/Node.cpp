/*
 * Runs the steps of a strategy graph and converts the graph from and to JSON. Execute wraps a
 * step's Run, which may execute the next step from inside, so a chain is a stack of nested calls
 * and an error travels back through the steps before it. Reading creates all nodes first and fills
 * their fields afterwards; the link codec then calls FindNode and CheckForCircle, which reach the
 * node table through the GraphReader that Read holds as a local.
 */
#include "game/strategies/graph/Node.h"

#include "foundation/Fields.h"
#include "foundation/Reachable.h"
#include "framework/engine-binding/containers/BluePrints.h"

#include <algorithm>
#include <map>

namespace Strategies {

using foundation::Json;
using foundation::Where;

// ---- running ----------------------------------------------------------------------------------------

namespace {

// An error whose message already names a node. The steps before that node pass it on unchanged.
struct NodeError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Counts nested steps: a chain that loops without a wait would overflow the stack.
class DepthGuard {
public:
    // Throws before counting, since an object whose constructor throws gets no destructor call;
    // the count stays balanced. With 1000 steps open, the next one fails.
    DepthGuard() {
        if (depth >= 1000) throw std::logic_error("the chain runs in a circle");
        ++depth;
    }
    ~DepthGuard() { --depth; }

private:
    // One count for all entities and graphs, so a chain started from within another adds to it.
    inline static int depth = 0;
};

}   // namespace

void GuardedStep::Execute(Entity& entity) const {
    if (!Core::IsAlive(&entity)) return;
    try {
        // Stands inside the try block so that the circle error also gets a node's place.
        const DepthGuard depth;
        Run(entity);
    } catch (const NodeError&) {
        // This handler must come before the one for std::exception, a base of NodeError, or each
        // earlier step would put its own place in front.
        throw;
    } catch (const std::exception& error) {
        // GuardedStep isn't a BaseDecisionNode, so this casts across to the other base of LogNode.
        throw NodeError(dynamic_cast<const BaseDecisionNode&>(*this).Place + " on " + entity.NameInLog() + ": " +
                        error.what());
    }
}

FieldTable InterDecision::Fields() { return foundation::TableOf<&InterDecision::parent, &InterDecision::Next>(); }

FieldTable DilemmaDecision::Fields() {
    return foundation::TableOf<&DilemmaDecision::Input, &DilemmaDecision::Positive, &DilemmaDecision::Negative>();
}

FieldTable FinalDecision::Fields() { return foundation::TableOf<&FinalDecision::node>(); }

// ---- reading ----------------------------------------------------------------------------------------

namespace {

// The graph whose nodes are being read. A node may name another graph, which is then read in between.
class GraphReader : public foundation::Reachable<GraphReader> {
public:
    bool DependsOn(const BaseDecisionNode& dependent, const BaseDecisionNode& input) {
        return &dependent == &input ||
               std::ranges::any_of(valueInputs[&dependent], [&](const auto* next) { return DependsOn(*next, input); });
    }

    std::map<std::string, BaseDecisionNode*, std::less<>> nodes;
    const BaseDecisionNode* node = nullptr;   // the node whose fields are being read
    std::map<const BaseDecisionNode*, std::vector<const BaseDecisionNode*>> valueInputs;
};

}   // namespace

BaseDecisionNode& detail::FindNode(const Json& json, const Where& where) {
    const std::string name = foundation::detail::ReadText(json, where);
    const auto found = GraphReader::Current().nodes.find(name);
    if (found == GraphReader::Current().nodes.end())
        where.Fail("leads to \"" + name + "\", which is no node of this graph");
    return *found->second;
}

void detail::FailWrongNodeType(const BaseDecisionNode& node, const Where& where) {
    where.Fail("can't lead to \"" + node.Name + "\", a " + std::string(node.GetTypeRecord().name));
}

void detail::CheckForCircle(const BaseDecisionNode& valueNode, const Where& where) {
    GraphReader& reader = GraphReader::Current();
    reader.valueInputs[reader.node].push_back(&valueNode);
    // If A already takes B and B now names A, the search from A reaches B and reading fails. A
    // node that names itself matches at once.
    if (reader.DependsOn(valueNode, *reader.node)) where.Fail("makes \"" + valueNode.Name + "\" ask for its own value");
}

}   // namespace Strategies

namespace foundation {

using Strategies::BaseDecisionNode;
using Strategies::GraphReader;
using Strategies::NodeList;
using VOSKFramework::Runhost::TypedEntry;

void ValueCodec<NodeList>::Read(const Json& json, NodeList& value, const Where& where) {
    if (!json.is_object()) where.Fail("must be an object: each node by its name");
    GraphReader reader;
    for (const auto& [name, entry] : json.items()) {
        const Where place(where, name);
        const TypedEntry typed(entry, place);
        const TypeRecord& type = typed.Known(Registry<BaseDecisionNode>::Find(typed.Type()), "strategy node");
        // The list owns the node. Links keep bare pointers, which survive growth of the vector
        // because only the shared_ptrs move.
        BaseDecisionNode& node = *value.emplace_back(static_cast<BaseDecisionNode*>(type.create()));
        node.Name = name;
        node.Place = place.Text();
        reader.nodes.emplace(name, &node);
    }
    // Needs its own pass, because a node may link to one that is created after it.
    for (const auto& node : value) {
        // CheckForCircle records value links under this node, so it must be set before Fill.
        reader.node = node.get();
        const TypeRecord& type = node->GetTypeRecord();
        const Where place(where, node->Name);
        TypedEntry(json[node->Name], place).Fill(type.whole(node.get()), type.fields());
    }
}

Json ValueCodec<NodeList>::Write(const NodeList& value) {
    Json json = Json::object();
    for (const auto& node : value) {
        const TypeRecord& type = node->GetTypeRecord();
        json[node->Name] = {{"type", type.name}, {"values", WriteFields(type.whole(node.get()), type.fields())}};
    }
    return json;
}

}   // namespace foundation
