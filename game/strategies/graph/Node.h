// What strategy graphs are made of. A step acts on an entity and executes the step that its output leads to, so a whole
// decision is one chain of calls. Values flow the other way: a node asks a value node at the moment it needs the value.
//
// All entities share the nodes of a graph: a node keeps no state for any entity.
//
// Most nodes are one declaration (see RuleNodes.h). A node that doesn't fit those forms is a class:
//
//     class WaitNode final : public NodeOf<WaitNode, InterDecision> {
//     public:
//         static FieldTable Fields() { return FieldsWith<&WaitNode::WaitTime>(); }
//         float WaitTime = 1;
//     protected:
//         void Run(Entity& entity) const override;   // in the end, Next->Execute(entity)
//     };
#pragma once

#include "foundation/Fields.h"
#include "foundation/Registry.h"
#include "framework/core/Entity.h"
#include "framework/core/serialization/ICustomResolved.h"
#include "game/strategies/Names.h"

#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Strategies {

class IDecisionNode {
public:
    virtual ~IDecisionNode() = default;
    virtual void Execute(Entity& entity) const = 0;
};

class BaseStrategy;

class BaseDecisionNode : public VOSKFramework::Core::ICustomResolved {
public:
    virtual std::string_view TitleOfNode() const = 0;   // the name shown to designers
    virtual void Init() {}                              // called when the graph is prepared
    static FieldTable Fields() { return {}; }

    std::string Name;                              // the key in its graph's file
    std::string Place;                             // "strategies/Guard.json: nodes.aim"
    std::shared_ptr<BaseStrategy> UnpackedGraph;   // owns a graph that was unpacked with the node and so is no asset
};

/// [Strategy, VOSK] The base of value nodes. A value is computed for the running entity each time it is asked for.
template <class T> class GenericNode : public BaseDecisionNode {
public:
    virtual T Value(Entity& entity) const = 0;
};

// A field that leads to another node of the graph. The file names that node.
template <class T> class NodeLink {
public:
    NodeLink() = default;
    NodeLink(T* node) : node(node) {}

    T* get() const { return node; }
    T* operator->() const { return node ? node : throw std::logic_error("a link leads nowhere"); }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return node != nullptr; }

private:
    T* node = nullptr;
};

template <class T> using OptionalValueInput = NodeLink<const GenericNode<T>>;
template <class T> using ValueInput = foundation::Needed<OptionalValueInput<T>>;
using OptionalOutput = NodeLink<const IDecisionNode>;
using Output = foundation::Needed<OptionalOutput>;
using SourceLink = NodeLink<const BaseDecisionNode>;   // an incoming link, for editors; the game never reads it

template <class Self, class Base> class NodeOf : public foundation::Listed<Self, BaseDecisionNode, Base> {
public:
    // The class's `title` if it declares one, or else its name.
    std::string_view TitleOfNode() const override {
        if constexpr (requires { Self::title; })
            return Self::title;
        else
            return foundation::TypeName<Self>();
    }

protected:
    // The fields of the base class, followed by these.
    template <auto... Members> static FieldTable FieldsWith() {
        return foundation::TableOf<foundation::BaseFields<Self, Base>, Members...>();
    }
};

// ---- steps ------------------------------------------------------------------------------------------

// Every node that can be executed derives from this, so these rules hold for every step of a chain: the chain stops
// once its entity has ended, a chain that loops without a wait fails, and an error names the node's place in its file.
class GuardedStep : public IDecisionNode {
public:
    void Execute(Entity& entity) const final;

protected:
    virtual void Run(Entity& entity) const = 0;
};

/// [Strategy, VOSK] The base of the steps of a chain; a subclass implements Run.
class LogNode : public BaseDecisionNode, public GuardedStep {};

class InterDecision : public LogNode {   // acts, then executes Next
public:
    static FieldTable Fields();
    SourceLink parent;
    Output Next;
};

class DilemmaDecision : public LogNode {   // executes Positive or Negative
public:
    static FieldTable Fields();
    SourceLink Input;
    Output Positive, Negative;
};

class FinalDecision : public LogNode {   // ends the chain
public:
    static FieldTable Fields();
    SourceLink node;
};

// No node derives from these two bases yet.
class SetNode : public LogNode {
public:
    SourceLink Set;
};
class MetaNodeBase : public BaseDecisionNode {};

// ---- values -----------------------------------------------------------------------------------------

// Gives the result of a function that code assigns, or a default value until then.
template <class T> class GenericProxyNode : public GenericNode<T> {
public:
    T Value(Entity& entity) const override { return Proxy ? Proxy(entity) : T(); }
    std::function<T(Entity&)> Proxy;
};

/// [Strategy, VOSK, UniversalNodes] Passes its input on, so that an editor can connect one value to two nodes.
template <class T> class SplitGenericNode : public GenericNode<T> {
public:
    static FieldTable Fields() { return foundation::TableOf<&SplitGenericNode::In>(); }
    T Value(Entity& entity) const override { return In->Value(entity); }
    ValueInput<T> In;
};

// The base of nodes that turn a T into a U.
template <class T, class U> class ConvertNode : public GenericNode<U> {
public:
    static FieldTable Fields() { return foundation::TableOf<&ConvertNode::From>(); }
    ValueInput<T> From;
};

// ---- reading and writing links ----------------------------------------------------------------------

using NodeList = std::vector<std::shared_ptr<BaseDecisionNode>>;

namespace detail {
BaseDecisionNode& FindNode(const foundation::Json& json, const foundation::Where& where);
[[noreturn]] void FailWrongNodeType(const BaseDecisionNode& node, const foundation::Where& where);
void CheckForCircle(const BaseDecisionNode& valueNode, const foundation::Where& where);
}   // namespace detail

}   // namespace Strategies

template <class T> struct foundation::ValueCodec<Strategies::NodeLink<T>> {
    static void Read(const Json& json, Strategies::NodeLink<T>& value, const Where& where) {
        auto& node = Strategies::detail::FindNode(json, where);
        value = dynamic_cast<T*>(&node);
        if (!value) Strategies::detail::FailWrongNodeType(node, where);
        if constexpr (requires { &T::Value; }) Strategies::detail::CheckForCircle(node, where);
    }
    static Json Write(const Strategies::NodeLink<T>& value) {
        const auto* node = dynamic_cast<const Strategies::BaseDecisionNode*>(value.get());
        return node ? Json(node->Name) : Json();
    }
};

template <> struct foundation::ValueCodec<Strategies::NodeList> {
    static void Read(const Json& json, Strategies::NodeList& value, const Where& where);
    static Json Write(const Strategies::NodeList& value);
};
