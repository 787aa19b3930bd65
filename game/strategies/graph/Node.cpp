#include "game/strategies/graph/Node.h"

#include "foundation/Fields.h"
#include "framework/engine-binding/containers/BluePrints.h"

#include <algorithm>
#include <map>
#include <utility>

namespace Strategies {

using foundation::Json;
using foundation::Where;

// ---- running ----------------------------------------------------------------------------------------

namespace {

// What has its place in the message already.
struct NodeError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// A chain that leads back into itself without a wait would end the program.
class Depth {
public:
    Depth() {
        if (depth >= 1000) throw std::logic_error("the chain runs in a circle");
        ++depth;
    }
    ~Depth() { --depth; }

private:
    inline static int depth = 0;
};

}   // namespace

void LogNode::Execute(Entity& entity) const {
    try {
        const Depth depth;
        Run(entity);
    } catch (const NodeError&) {
        throw;
    } catch (const std::exception& error) {
        throw NodeError(Place + " on " + entity.ID + ": " + error.what());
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
class Reading {
public:
    Reading() : previous(std::exchange(current, this)) {}
    ~Reading() { current = previous; }
    Reading(const Reading&) = delete;
    static Reading& Current() { return *current; }

    bool AsksFor(const BaseDecisionNode& asking, const BaseDecisionNode& asked) {
        return &asking == &asked ||
               std::ranges::any_of(asks[&asking], [&](const auto* next) { return AsksFor(*next, asked); });
    }

    std::map<std::string, BaseDecisionNode*, std::less<>> nodes;
    const BaseDecisionNode* node = nullptr;   // the one whose fields are being read
    std::map<const BaseDecisionNode*, std::vector<const BaseDecisionNode*>> asks;   // for values

private:
    Reading* previous;
    inline static Reading* current = nullptr;
};

}   // namespace

BaseDecisionNode& detail::FindNode(const Json& json, const Where& where) {
    const std::string name = foundation::detail::ReadText(json, where);
    const auto found = Reading::Current().nodes.find(name);
    if (found == Reading::Current().nodes.end())
        where.Fail("leads to \"" + name + "\", which is no node of this graph");
    return *found->second;
}

void detail::FailMisfit(const BaseDecisionNode& node, const Where& where) {
    where.Fail("can't lead to \"" + node.Name + "\", a " + std::string(node.GetTypeRecord().name));
}

void detail::CheckForCircle(const BaseDecisionNode& valueNode, const Where& where) {
    Reading& reading = Reading::Current();
    reading.asks[reading.node].push_back(&valueNode);
    if (reading.AsksFor(valueNode, *reading.node)) where.Fail("makes \"" + valueNode.Name + "\" ask for its own value");
}

}   // namespace Strategies

namespace foundation {

using Strategies::BaseDecisionNode;
using Strategies::NodeList;
using Strategies::Reading;
using VOSKFramework::Runhost::TypedEntry;

void ValueCodec<NodeList>::Read(const Json& json, NodeList& value, const Where& where) {
    if (!json.is_object()) where.Fail("must be an object: each node by its name");
    Reading reading;
    for (const auto& [name, entry] : json.items()) {
        const Where place(where, name);
        const TypedEntry typed(entry, place);
        const TypeRecord& type = typed.Known(Registry<BaseDecisionNode>::Find(typed.Type()), "strategy node");
        BaseDecisionNode& node = *value.emplace_back(static_cast<BaseDecisionNode*>(type.create()));
        node.Name = name;
        node.Place = place.Text();
        reading.nodes.emplace(name, &node);
    }
    for (const auto& node : value) {
        reading.node = node.get();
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
