// Nodes that branch on a comparison, a predicate or chance.
#include "foundation/Random.h"
#include "framework/engine-binding/containers/BluePrints.h"
#include "game/strategies/graph/Operations.h"
#include "game/strategies/graph/RuleNodes.h"

#include <glm/geometric.hpp>

namespace Strategies {

using Comparison = Setting<Operations, Operations::InEqual>;

/// [Strategy, VOSK, UniversalNodes] Branches on a comparison of two floats; InEqual is exact.
struct CompareFloatNode final
    : TestNode<CompareFloatNode, [](float a, float b, Comparison operation) { return Holds<float>(operation, a, b); },
               "ValueA", "ValueB", "Operations"> {};
struct CompareIntNode final
    : TestNode<CompareIntNode,
               [](int value, Setting<int, 0> with, Comparison operation) { return Holds<int>(operation, value, with); },
               "IntValue", "Value", "Operations"> {};

/// [Strategy, VOSK, UniversalNodes] Takes Positive if its two inputs are equal.
struct CompareIntGenericNode final : TestNode<CompareIntGenericNode, [](int a, int b) { return a == b; }, "A", "B"> {};

/// [Strategy, VOSK, UniversalNodes] Takes Positive if its input is true.
struct BoolDecisionNode final : TestNode<BoolDecisionNode, [](bool isTrue) { return isTrue; }, "OuterDecision"> {
    static constexpr std::string_view title = "BoolDecision";
};

static bool IsNear(Entity* a, Entity* b, float distance, Setting<bool, true> isLess) {
    const float between = glm::distance(TransformOf(Require(a)).Position(), TransformOf(Require(b)).Position());
    return (distance > between) == isLess;
}
struct Vector3DistanceNode final : TestNode<Vector3DistanceNode, IsNear, "A", "B", "Distance", "Less"> {
    static constexpr std::string_view title = "Vector3 DistanceNode";
};

/// [Strategy, VOSK, UniversalNodes] Takes Positive in 49 of 100 runs.
struct RandomDecisionNode final
    : TestNode<RandomDecisionNode, [](Entity&) { return foundation::Random::Range(0, 100) >= 51; }> {};

static bool PassesPredicate(Entity* target, Entity* owner, Setting<PredicateBluePrint> predicate) {
    return predicate.value->IsReady(target, owner);
}
/// [Strategy, VOSK, Predicates] Takes Positive if a predicate is ready for Target and Owner.
struct PredicateNode final : TestNode<PredicateNode, PassesPredicate, "Target", "Owner", "PredicateBluePrint"> {};

}   // namespace Strategies
