// Arithmetic on numbers and vectors.
#include "framework/core/counters/Modifiers.h"
#include "framework/core/helpers/MathHelpers.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/strategies/graph/Operations.h"
#include "game/strategies/graph/RuleNodes.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include <glm/geometric.hpp>

namespace Strategies {

template <class T>
static T Calculate(T a, T b, Setting<ModifierCalculationType, ModifierCalculationType::Add> calculation,
                   Setting<ModifierValueType, ModifierValueType::Value> unit) {
    return ModifiersCalculation::GetResult(a, b, calculation, unit);
}
/// [Strategy, VOSK, UniversalNodes] Applies ValueB to the float ValueA as a counter modifier would.
struct MathFloatOperationsNode final
    : ValueNode<MathFloatOperationsNode, Calculate<float>, "ValueA", "ValueB", "CalculationType", "ValueType"> {};

/// [Strategy, VOSK, UniversalNodes] Applies ValueB to the int ValueA as a counter modifier would.
struct MathIntOperationsNode final
    : ValueNode<MathIntOperationsNode, Calculate<int>, "ValueA", "ValueB", "CalculationType", "ValueType"> {};

/// [Strategy, VOSK, UniversalNodes] Gives ValueA times ValueB.
struct FloatMultiplier final : ValueNode<FloatMultiplier, [](float a, float b) { return a * b; }, "ValueA", "ValueB"> {
};

/// [Strategy, VOSK, UniversalNodes] Gives A squared, to compare with a squared distance.
struct GetSquareFloat final : ValueNode<GetSquareFloat, [](float a) { return a * a; }, "A"> {
    static constexpr std::string_view title = "Get Square Float";
};

static float Divide(Entity& self, Lazy<float> a, float b) {
    if (b != 0) return a() / b;
    VOSKDebug::LogError("we divide on zero " + self.ID + " + " + self.GUID.Text());
    return 0;
}
/// [Strategy, VOSK, UniversalNodes] Gives ValueA divided by ValueB. If ValueB is 0, logs an error and gives 0.
struct FloatDivideNode final : ValueNode<FloatDivideNode, Divide, "ValueA", "ValueB"> {};

template <class T> static T Lerp(T from, T to, float progress) {
    return from + (to - from) * std::clamp(progress, 0.f, 1.f);
}
/// [Strategy, VOSK, UniversalNodes] Interpolates between two floats, with Progress clamped from 0 to 1.
struct LerpFloatNode final : ValueNode<LerpFloatNode, Lerp<float>, "From", "To", "Progress"> {};

/// [Strategy, VOSK, UniversalNodes] Interpolates between two vectors, with Progress clamped from 0 to 1.
struct LerpVector3 final : ValueNode<LerpVector3, Lerp<glm::vec3>, "From", "To", "Progress"> {
    static constexpr std::string_view title = "Lerp Vector3";
};

static float Choose(Lazy<float> ifTrue, Lazy<float> ifFalse, bool check) { return check ? ifTrue() : ifFalse(); }
/// [Strategy, VOSK, UniversalNodes] Gives TrueValue or FalseValue; only the chosen input is evaluated.
struct GetFloatBasedOnBool final : ValueNode<GetFloatBasedOnBool, Choose, "TrueValue", "FalseValue", "Check"> {
    static constexpr std::string_view title = "Get Float based on Bool";
};

// InEqual allows for rounding errors.
static bool Compare(float a, float b, Setting<Operations, Operations::InEqual> operation) {
    if (operation != Operations::InEqual) return Holds<float>(operation, a, b);
    const float largest = std::max(std::abs(a), std::abs(b));
    return std::abs(b - a) < std::max(1e-6f * largest, 8 * std::numeric_limits<float>::denorm_min());
}
/// [Strategy, VOSK, UniversalNodes] Gives a comparison of two floats as a value, where CompareFloatNode branches.
struct CompareFloatGenericNode final : ValueNode<CompareFloatGenericNode, Compare, "ValueA", "ValueB", "Operations"> {
    static constexpr std::string_view title = "Compare Float GenericNode";
};

static glm::vec3 DirectionTo(glm::vec3 to, glm::vec3 from, Setting<bool, false> isNormalised) {
    return isNormalised ? Helpers::VectorExtensions::Normalized(to - from) : to - from;
}
/// [Strategy, VOSK, UniversalNodes] Gives the vector from From to To, optionally normalised.
struct DirectionNode final : ValueNode<DirectionNode, DirectionTo, "To", "From", "Normilized"> {};

/// [Strategy, VOSK, UniversalNodes] Gives the squared distance over x, y and z.
struct GetSqrDistanceBetweenPoints final
    : ValueNode<GetSqrDistanceBetweenPoints, [](glm::vec3 a, glm::vec3 b) { return glm::dot(a - b, a - b); }, "PointA",
                "PointB"> {
    static constexpr std::string_view title = "Get Square distance between Point";
};

}   // namespace Strategies
