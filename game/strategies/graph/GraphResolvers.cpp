// The custom records of strategy graphs and of twelve node types (see CustomResolvers.h). A graph's record lists its
// nodes, and gives each link as the position of the node that it leads to. A node that refers to another graph holds
// that graph's whole record.
//
// Most node classes are private to their sources, so a node is reached through its field table, by field name.
#include "foundation/PackedFields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/serialization/ResolversMap.h"
#include "framework/engine-binding/pooling/PooledBytes.h"
#include "game/strategies/graph/Filters.h"
#include "game/strategies/graph/Strategy.h"

#include <map>

namespace Strategies {

using foundation::Bytes;
using foundation::RecordOf;
using foundation::Where;
using VOSKFramework::Core::EntityManager;
using VOSKFramework::Core::ICustomResolved;

namespace {

// ---- a node's fields --------------------------------------------------------------------------------

struct NodeField {
    // The member, if it is a T or a Needed<T>.
    template <class T> T* As() const {
        // Each type has one codec object, so comparing addresses tells the member's type and
        // justifies the cast from void*.
        if (codec == &foundation::codecOf<T>) return static_cast<T*>(member);
        // Needed<T> derives from T, which only a class allows, so a float is not tried here. The
        // cast goes to Needed<T> first and lets the compiler find the T inside it.
        if constexpr (std::is_class_v<T>)
            if (codec == &foundation::codecOf<foundation::Needed<T>>)
                return static_cast<foundation::Needed<T>*>(member);
        return nullptr;
    }

    std::string_view name;
    const foundation::Codec* codec;
    void* member;
};

// A row with a base stands for a base class: its table is walked with the address of that part of
// the object, so inherited fields appear in the list beside the node's own.
void Collect(FieldTable table, void* object, std::vector<NodeField>& fields) {
    for (const foundation::FieldRow& row : table) {
        if (row.base)
            Collect(row.base(), row.member(object), fields);
        else
            fields.push_back({row.name, row.codec, row.member(object)});
    }
}

std::vector<NodeField> FieldsOf(BaseDecisionNode& node) {
    std::vector<NodeField> fields;
    Collect(node.GetTypeRecord().fields(), node.GetTypeRecord().whole(&node), fields);
    return fields;
}

// Name and type must both fit. A field renamed in a node's source thus shows up as this exception
// when such a node is packed or unpacked, not when the code is compiled. The result points into
// the node and outlives the temporary list.
template <class T> T& Member(BaseDecisionNode& node, std::string_view name) {
    for (const NodeField& field : FieldsOf(node))
        if (field.name == name && field.As<T>()) return *field.As<T>();
    throw std::logic_error(std::string(node.GetTypeRecord().name) + " has no fitting field " + std::string(name));
}

// Calls visit(name, link) for each of the kinds of link that the recorded node types have.
template <class Visit> void ForEachLink(BaseDecisionNode& node, Visit visit) {
    // A link of any other kind would be left out of the record without an error, so a node type
    // with a new kind needs a line here.
    for (const NodeField& field : FieldsOf(node)) {
        if (auto* const link = field.As<SourceLink>()) visit(field.name, *link);
        if (auto* const link = field.As<OptionalOutput>()) visit(field.name, *link);
        if (auto* const link = field.As<OptionalValueInput<Entity*>>()) visit(field.name, *link);
    }
}

// ---- nodes ------------------------------------------------------------------------------------------

struct EmptyNodeResolver {
    // The record has no fields: links are kept by the graph, so such a node needs only its type
    // code.
    static FieldTable Fields() { return {}; }
    EmptyNodeResolver In(BaseDecisionNode&) { return {}; }
    void Out(BaseDecisionNode&) const {}
};

struct WaitNodeResolver {
    static FieldTable Fields() { return RecordOf<&WaitNodeResolver::WaitTime, &WaitNodeResolver::MaxWaitTime>(); }
    WaitNodeResolver In(BaseDecisionNode& node) {
        return *this = {Member<float>(node, "WaitTime"), Member<float>(node, "MaxWaitTime")};
    }
    void Out(BaseDecisionNode& node) const {
        Member<float>(node, "WaitTime") = WaitTime;
        Member<float>(node, "MaxWaitTime") = MaxWaitTime;
    }
    float WaitTime = 0, MaxWaitTime = 0;
};

struct DebugDecisionResolver {
    static FieldTable Fields() {
        return RecordOf<&DebugDecisionResolver::DebugMessage, &DebugDecisionResolver::PrintEntityGUID>();
    }
    DebugDecisionResolver In(BaseDecisionNode& node) {
        return *this = {Member<std::string>(node, "DebugMessage"), Member<bool>(node, "PrintEntityGUID")};
    }
    void Out(BaseDecisionNode& node) const {
        Member<std::string>(node, "DebugMessage") = DebugMessage;
        Member<bool>(node, "PrintEntityGUID") = PrintEntityGUID;
    }
    std::string DebugMessage;
    bool PrintEntityGUID = false;
};

// The record holds the hash where JSON holds the name. Since the hash is made from the name,
// renaming a component invalidates records written before.
struct ComponentMaskNodeResolver {
    static FieldTable Fields() { return RecordOf<&ComponentMaskNodeResolver::typeHash>(); }
    ComponentMaskNodeResolver In(BaseDecisionNode& node) {
        return *this = {Member<ComponentMask>(node, "ComponentMask")};
    }
    void Out(BaseDecisionNode& node) const { Member<ComponentMask>(node, "ComponentMask") = {typeHash}; }
    std::int32_t typeHash = 0;
};

// For a node that refers to a Graph by a field with the name of that type.
template <class Graph> struct NestedGraphResolver {
    static FieldTable Fields() { return RecordOf<&NestedGraphResolver::record>(); }
    static AssetRef<Graph>& GraphOf(BaseDecisionNode& node) {
        return Member<AssetRef<Graph>>(node, foundation::TypeName<Graph>());
    }
    NestedGraphResolver In(BaseDecisionNode& node) {
        // The next line dereferences the graph, so a node without one must fail here.
        if (!GraphOf(node)) Where(node.Place).Fail("has no " + std::string(foundation::TypeName<Graph>()));
        return *this = {EntityManager::ResolversMap().SerializeCustom(*GraphOf(node))};
    }
    void Out(BaseDecisionNode& node) const {
        const auto graph = EntityManager::ResolversMap().Deserialize<Graph>(record);
        // The field does not own the graph. UnpackedGraph does, and without it the graph would be
        // gone when this method returns.
        GraphOf(node) = graph.get();
        node.UnpackedGraph = graph;
    }
    Bytes record;
};

// ---- graphs -----------------------------------------------------------------------------------------

struct ConnectionInfo {
    static FieldTable Fields() { return RecordOf<&ConnectionInfo::Name, &ConnectionInfo::NodeIndex>(); }
    std::string Name;
    int NodeIndex = 0;
};

// With nodes A and B and a link Next from A to B, A is stored with index 0 and the connection
// {Next, 1}, B with index 1 and no connection.
struct NodeContext {
    static FieldTable Fields() {
        return RecordOf<&NodeContext::Index, &NodeContext::NodeData, &NodeContext::Connections>();
    }
    int Index = 0;
    Bytes NodeData;
    std::vector<ConnectionInfo> Connections;
};

// Marks a graph as being written or read. Without it, graphs that refer to each other and bytes that nest graphs
// without end would overflow the stack.
class OpenGraph {
public:
    // Both tests come before the push: a constructor left by an exception has no destructor call,
    // so an entry pushed earlier would stay on the stack.
    OpenGraph(const BaseStrategy& graph, const Where& where) {
        // Catches cycles while writing. While reading, each nested graph is a new object with its
        // own address, so only the depth test ends endless nesting.
        if (std::ranges::count(stack, &graph)) where.Fail("leads back to itself, and so has no record");
        if (stack.size() == maxNesting) where.Fail("is nested too deeply");
        stack.push_back(&graph);
    }
    ~OpenGraph() { stack.pop_back(); }
    OpenGraph(const OpenGraph&) = delete;

private:
    static constexpr std::size_t maxNesting = 32;
    // One stack serves all graphs, with no lock, so packing and unpacking must stay on one thread.
    inline static std::vector<const BaseStrategy*> stack;
};

template <class T> void Connect(NodeLink<T>& link, BaseDecisionNode& node, const Where& where) {
    link = dynamic_cast<T*>(&node);
    if (!link) detail::FailWrongNodeType(node, where);
}

struct GraphResolver {
    static FieldTable Fields() { return RecordOf<&GraphResolver::Nodes, &GraphResolver::Name>(); }
    GraphResolver In(BaseStrategy& graph);
    void Out(BaseStrategy& graph) const;

    std::vector<NodeContext> Nodes;
    std::string Name;
};

GraphResolver GraphResolver::In(BaseStrategy& graph) {
    const Where where("the graph " + graph.Name());
    const OpenGraph open(graph, where);
    const auto* const strategy = dynamic_cast<Strategy*>(&graph);
    if (strategy && strategy->graph) graph.Init();   // Init takes over the nodes that it shares

    // Filled before any link is followed, because a link may lead to a node later in the list.
    // Positions come from the size before insertion, so they run 0, 1, 2; a null or repeated node
    // fails.
    std::map<const BaseDecisionNode*, int> positions;
    for (const auto& node : graph.nodes)
        if (!node || !positions.emplace(node.get(), positions.size()).second) where.Fail("lacks or repeats a node");

    *this = {.Name = graph.Name()};
    for (const auto& node : graph.nodes) {
        NodeContext context{positions[node.get()], EntityManager::ResolversMap().SerializeCustom(*node)};
        ForEachLink(*node, [&](std::string_view name, const auto& link) {
            // An unset link gets no entry in the record.
            if (!link) return;
            // The link may hold another base of the node, with another address; the cast gets back
            // the address that serves as key.
            const auto found = positions.find(dynamic_cast<const BaseDecisionNode*>(link.get()));
            if (found == positions.end()) Where(where, name).Fail("leads out of the graph");
            context.Connections.push_back({std::string(name), found->second});
        });
        Nodes.push_back(std::move(context));
    }
    return *this;
}

void GraphResolver::Out(BaseStrategy& graph) const {
    const Where where("the packed graph " + Name);
    const OpenGraph open(graph, where);

    // Nodes are built aside and the graph changes only in the last two statements, so a bad record
    // leaves it as it was.
    NodeList nodes;
    std::map<int, BaseDecisionNode*> byIndex;
    for (const NodeContext& context : Nodes) {
        const auto node = EntityManager::ResolversMap().Deserialize<BaseDecisionNode>(context.NodeData);
        if (!node) where.Fail("has an entry that is no node");
        // An unpacked node has no name in its record, so its index serves as one, here and in
        // error texts.
        node->Name = std::to_string(context.Index);
        node->Place = Where(where, node->Name).Text();
        if (!byIndex.emplace(context.Index, node.get()).second) where.Fail("has two nodes " + node->Name);
        nodes.push_back(node);
    }

    // A second pass, since a connection can name a node that comes later in the record.
    for (const NodeContext& context : Nodes) {
        for (const ConnectionInfo& connection : context.Connections) {
            ForEachLink(*byIndex[context.Index], [&](std::string_view name, auto& link) {
                if (name != connection.Name) return;
                const auto found = byIndex.find(connection.NodeIndex);
                if (found == byIndex.end()) Where(where, name).Fail("leads to a node that is not there");
                Connect(link, *found->second, Where(where, name));
            });
        }
    }
    // Cleared so that a later Init does not take nodes from a shared graph over the unpacked ones.
    if (auto* const strategy = dynamic_cast<Strategy*>(&graph)) strategy->graph = {};
    graph.Replace(Name, std::move(nodes));
}

// ---- providers --------------------------------------------------------------------------------------

// Serves the type of this name in the registry of Family. Its resolver sees the object as a Base.
template <class Family, class Base, VOSKFramework::Core::IResolver<Base> Resolver>
class CustomResolverProvider final : public VOSKFramework::Core::CustomResolverProviderBase {
public:
    explicit CustomResolverProvider(std::string_view name) : CustomResolverProviderBase(name) {}
    // Looked up at each use rather than in the constructor: the providers are static objects,
    // built in no fixed order relative to those of other sources, so the registry may not be
    // filled yet.
    const foundation::TypeRecord& Type() const override { return *foundation::Registry<Family>::Find(TypeCode); }

protected:
    std::shared_ptr<ICustomResolved> Create() const override {
        return std::shared_ptr<Base>(static_cast<Base*>(static_cast<Family*>(Type().create())));
    }
    Bytes Write(ICustomResolved& object) const override {
        VOSKFramework::Runhost::PooledBuffer buffer;
        Bytes& bytes = buffer.GetBufferWriter();
        // The code comes before the packed fields, so that a reader can tell which type the record
        // is for.
        WriteTypeCode(bytes);
        foundation::PackWriter writer(bytes);
        foundation::PackValue(writer, Resolver().In(static_cast<Base&>(object)));
        // Returns a copy, as the buffer belongs to the pool.
        return bytes;
    }
    void Read(ICustomResolved* object, foundation::ByteSpan value) const override {
        const auto record = foundation::Unpack<Resolver>(value);
        if (object) record.Out(static_cast<Base&>(*object));
    }
};

template <class Resolver> using NodeProvider = CustomResolverProvider<BaseDecisionNode, BaseDecisionNode, Resolver>;
using GraphProvider = CustomResolverProvider<engine::Asset, BaseStrategy, GraphResolver>;

// The quoted names must be registered type names, as Type dereferences what Find returns.
const NodeProvider<EmptyNodeResolver> chainEnd("ChainEnd"), completeFinal("CompleteFinalNode"),
    exitState("ExitStateNode"), setDefaultStrategy("SetDefaultStrategyNode"), startDecision("StartDecision"),
    updateState("UpdateStateNode");
const NodeProvider<WaitNodeResolver> waitNode("WaitNode");
const NodeProvider<DebugDecisionResolver> debugDecision("DebugDecision");
// Both node types keep their type in a field ComponentMask, so one resolver serves them.
const NodeProvider<ComponentMaskNodeResolver> isHaveComponent("IsHaveComponentNode"),
    isHaveWorldSingleComponent("IsHaveWorldSingleComponentNode");
const NodeProvider<NestedGraphResolver<Strategy>> changeStrategy("ChangeStrategyDecision");
const NodeProvider<NestedGraphResolver<State>> setState("SetStateNode");
const GraphProvider strategyGraph("Strategy"), stateGraph("State");

}   // namespace

}   // namespace Strategies
