// Nodes that reckon.
#include "framework/core/counters/Modifiers.h"
#include "framework/core/helpers/MathHelpers.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/strategies/Forms.h"
#include "game/strategies/Operations.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include <glm/geometric.hpp>

namespace Strategies {

using Calculation = Setting<ModifierCalculationType, ModifierCalculationType::Add>;
using Unit = Setting<ModifierValueType, ModifierValueType::Value>;

// The parameters pair with the quoted input names by position, so both lists must change together.
struct MathFloatOperationsNode final : ValueNode<MathFloatOperationsNode,
                                                 [](float a, float b, Calculation calculation, Unit unit) {
                                                     return ModifiersCalculation::GetResult(a, b, calculation, unit);
                                                 },
                                                 "ValueA", "ValueB", "CalculationType", "ValueType"> {};
// The operands stay ints on the way to GetResult. Passed through the float node, 16777217 would
// arrive as 16777216, since a float holds every whole number exactly only up to 2^24.
struct MathIntOperationsNode final : ValueNode<MathIntOperationsNode,
                                               [](int a, int b, Calculation calculation, Unit unit) {
                                                   return ModifiersCalculation::GetResult(a, b, calculation, unit);
                                               },
                                               "ValueA", "ValueB", "CalculationType", "ValueType"> {};

struct FloatMultiplier final : ValueNode<FloatMultiplier, [](float a, float b) { return a * b; }, "ValueA", "ValueB"> {
};
// The dividend is lazy: with a zero divisor, the nodes behind ValueA are not evaluated at all.
struct FloatDivideNode final
    : ValueNode<FloatDivideNode,
                [](Entity& self, Lazy<float> a, float b) {
                    // Zero of either sign fails this test, so 6 / 0 logs an error and yields 0
                    // instead of infinity. A tiny divisor passes and can still overflow.
                    if (b != 0) return a() / b;
                    VOSKDebug::LogError("we divide on zero " + self.ID + " + " + self.GUID.Text());
                    return 0.f;
                },
                "ValueA", "ValueB"> {};
struct GetSquareFloat final : ValueNode<GetSquareFloat, [](float a) { return a * a; }, "A"> {
    static constexpr std::string_view title = "Get Square Float";
};
struct LerpFloatNode final : ValueNode<LerpFloatNode,
                                       [](float from, float to, float progress) {
                                           // Clamping keeps the result between From and To: from
                                           // 10 to 20, a progress of 0.25 gives 12.5 and 1.5 gives
                                           // 20. From may be the larger.
                                           return from + (to - from) * std::clamp(progress, 0.f, 1.f);
                                       },
                                       "From", "To", "Progress"> {};
// Both values are lazy, so a run evaluates only the one that Check picks; errors or side effects
// of the other do not occur.
struct GetFloatBasedOnBool final
    : ValueNode<GetFloatBasedOnBool,
                [](Lazy<float> ifTrue, Lazy<float> ifFalse, bool check) { return check ? ifTrue() : ifFalse(); },
                "TrueValue", "FalseValue", "Check"> {
    static constexpr std::string_view title = "Get Float based on Bool";
};

// Nearly equal is equal.
struct CompareFloatGenericNode final
    : ValueNode<CompareFloatGenericNode,
                [](float a, float b, Setting<Operations, Operations::InEqual> operation) {
                    // Only InEqual uses the tolerance, and it is true when the values are close.
                    // The other operations are decided by Holds on the plain values.
                    if (operation != Operations::InEqual) return Holds<float>(operation, a, b);
                    // The tolerance grows with the larger magnitude: around 1000 it is 0.001, so
                    // 1000 and 1000.0005 match. The tiny floor serves values at zero, where 0 < 0
                    // would make two zeros unequal.
                    const float tolerance = std::max(1e-6f * std::max(std::abs(a), std::abs(b)),
                                                     8 * std::numeric_limits<float>::denorm_min());
                    return std::abs(b - a) < tolerance;
                },
                "ValueA", "ValueB", "Operations"> {
    static constexpr std::string_view title = "Compare Float GenericNode";
};

// ---- vectors ----------------------------------------------------------------------------------------

struct LerpVector3 final : ValueNode<LerpVector3,
                                     [](glm::vec3 from, glm::vec3 to, float progress) {
                                         return from + (to - from) * std::clamp(progress, 0.f, 1.f);
                                     },
                                     "From", "To", "Progress"> {
    static constexpr std::string_view title = "Lerp Vector3";
};
struct DirectionNode final : ValueNode<DirectionNode,
                                       [](glm::vec3 to, glm::vec3 from, Setting<bool, false> isNormalised) {
                                           // The vector leads from From to To. To (3, 0, 4) with
                                           // From at the origin gives (3, 0, 4), or (0.6, 0, 0.8)
                                           // if normalised.
                                           return isNormalised ? Helpers::VectorExtensions::Normalized(to - from)
                                                               : to - from;
                                       },
                                       "To", "From", "Normilized"> {};
// The dot product of the difference with itself spares a square root. Points (1, 0, 0) and (4, 4,
// 0) give 9 + 16 = 25, so compare the result with a squared range.
struct GetSqrDistanceBetweenPoints final
    : ValueNode<GetSqrDistanceBetweenPoints, [](glm::vec3 a, glm::vec3 b) { return glm::dot(a - b, a - b); }, "PointA",
                "PointB"> {
    static constexpr std::string_view title = "Get Square distance between Point";
};

}   // namespace Strategies
