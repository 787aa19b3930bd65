// What strategy graphs are made of. A step acts on an entity and executes the step that its output leads to, so a whole
// decision is one chain of calls. Values flow the other way: a node asks a value node at the moment it needs the value.
//
// All entities share the nodes of a graph: a node keeps nothing of those it works for.
//
// Most nodes are one declaration in the forms of RuleNodes.h. What doesn't fit there is a class:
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

class BaseDecisionNode {
public:
    virtual ~BaseDecisionNode() = default;
    virtual const foundation::TypeRecord& GetTypeRecord() const = 0;
    virtual std::string_view TitleOfNode() const = 0;   // for people
    virtual void Init() {}                              // when its graph is prepared
    static FieldTable Fields() { return {}; }

    std::string Name;    // in its graph
    std::string Place;   // "strategies/Guard.json: nodes.aim"
};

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
using SourceLink = NodeLink<const BaseDecisionNode>;   // where a node is drawn from, for tools: the game never asks

template <class Self, class Base> class NodeOf : public foundation::Listed<Self, BaseDecisionNode, Base> {
public:
    // The name of the class, unless that has a `title`.
    std::string_view TitleOfNode() const override {
        if constexpr (requires { Self::title; })
            return Self::title;
        else
            return foundation::TypeName<Self>();
    }

protected:
    // Those of the base, and these under their own names.
    template <auto... Members> static FieldTable FieldsWith() {
        return foundation::TableOf<foundation::BaseFields<Self, Base>, Members...>();
    }
};

// ---- steps ------------------------------------------------------------------------------------------

class LogNode : public BaseDecisionNode, public IDecisionNode {
public:
    void Execute(Entity& entity) const final;   // what goes wrong in Run is thrown on with the node's place

protected:
    virtual void Run(Entity& entity) const = 0;
};

class InterDecision : public LogNode {   // acts, then goes on
public:
    static FieldTable Fields();
    SourceLink parent;
    Output Next;
};

class DilemmaDecision : public LogNode {   // goes on in one of two ways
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

// Two kinds of which there is no node yet.
class SetNode : public LogNode {
public:
    SourceLink Set;
};
class MetaNodeBase : public BaseDecisionNode {};

// ---- values -----------------------------------------------------------------------------------------

// Code says what it gives.
template <class T> class GenericProxyNode : public GenericNode<T> {
public:
    T Value(Entity& entity) const override { return Proxy ? Proxy(entity) : T(); }
    std::function<T(Entity&)> Proxy;
};

// Gives its input on, so that two others can be drawn from it.
template <class T> class SplitGenericNode : public GenericNode<T> {
public:
    static FieldTable Fields() { return foundation::TableOf<&SplitGenericNode::In>(); }
    T Value(Entity& entity) const override { return In->Value(entity); }
    ValueInput<T> In;
};

// ---- how links stand in a file ----------------------------------------------------------------------

using NodeList = std::vector<std::shared_ptr<BaseDecisionNode>>;

namespace detail {
BaseDecisionNode& FindNode(const foundation::Json& json, const foundation::Where& where);
[[noreturn]] void FailMisfit(const BaseDecisionNode& node, const foundation::Where& where);
void CheckForCircle(const BaseDecisionNode& valueNode, const foundation::Where& where);
}   // namespace detail

}   // namespace Strategies

template <class T> struct foundation::ValueCodec<Strategies::NodeLink<T>> {
    static void Read(const Json& json, Strategies::NodeLink<T>& value, const Where& where) {
        auto& node = Strategies::detail::FindNode(json, where);
        value = dynamic_cast<T*>(&node);
        if (!value) Strategies::detail::FailMisfit(node, where);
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
