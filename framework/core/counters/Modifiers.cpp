/*
 * Does the arithmetic of a single modifier step and checks modifiers before a container takes
 * them. Both GetResult overloads run the same template, so float and int follow the same rules,
 * except that int divisions drop the remainder. CheckedKind lets the containers sort and match by
 * kind without meeting a null modifier or an unknown calculation.
 */
#include "framework/core/counters/Modifiers.h"

#include "framework/core/counters/Arithmetic.h"

#include <stdexcept>
#include <string>

namespace VOSKFramework::Core {

namespace {

template <class T> T Result(T value, T parameter, ModifierCalculationType calculation, ModifierValueType type) {
    const bool isPercent = type == ModifierValueType::Percent;
    if (!isPercent && type != ModifierValueType::Value) return -1;
    const T onePercent = value / 100;   // one percent of an int below 100 is 0
    // The division by 100 comes first, so ints lose the remainder before the product: 10 percent
    // of 250 is 2 * 10 = 20.
    const T operand = isPercent ? Product(onePercent, parameter) : parameter;
    switch (calculation) {
        case ModifierCalculationType::Add:
            return Sum(value, operand);
        case ModifierCalculationType::Subtract:
            return Difference(value, operand);
        case ModifierCalculationType::Multiply:
            return isPercent ? Product(Product(onePercent, value), parameter) : Product(parameter, value);
        case ModifierCalculationType::Divide:
            // Written as a negation so that NaN is turned away along with zero and negative
            // parameters.
            if (!(parameter > 0)) return -1;
            // A positive parameter can still give a zero operand: for the int 50, one percent is
            // 0. The result is then 0 instead of a division by zero.
            return operand == 0 ? 0 : Quotient(value, operand);
    }
    return -1;
}

}   // namespace

float ModifiersCalculation::GetResult(float modifiedValue, float parametr, ModifierCalculationType calculation,
                                      ModifierValueType type) {
    return Result(modifiedValue, parametr, calculation, type);
}

int ModifiersCalculation::GetResult(int modifiedValue, int parametr, ModifierCalculationType calculation,
                                    ModifierValueType type) {
    return Result(modifiedValue, parametr, calculation, type);
}

ModifierCalculationType CheckedKind(const IModifier<>* modifier) {
    if (!modifier) throw std::invalid_argument("there is no modifier to add or remove");
    const auto calculation = modifier->GetCalculationType();
    // Relies on Add being the first and Divide the last enumerator, with no gaps between them.
    if (calculation < ModifierCalculationType::Add || calculation > ModifierCalculationType::Divide)
        throw std::out_of_range("a modifier has the unknown calculation " +
                                std::to_string(static_cast<int>(calculation)));
    return calculation;
}

}   // namespace VOSKFramework::Core
