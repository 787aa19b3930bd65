// How two numbers are compared.
#pragma once

#include "foundation/FieldTable.h"

namespace Strategies {

enum class Operations { InEqual, InMore, InLess, MoreOrEqual, LessOrEqual };

// Equality is exact, so floats that differ only by rounding don't match. For 3 and 3, InMore gives
// false and MoreOrEqual true; with a floating-point NaN, each case gives false.
template <class T> bool Holds(Operations operation, T a, T b) {
    switch (operation) {
        case Operations::InEqual:
            return a == b;
        case Operations::InMore:
            return a > b;
        case Operations::InLess:
            return a < b;
        case Operations::MoreOrEqual:
            return a >= b;
        case Operations::LessOrEqual:
            return a <= b;
    }
    // Reached only by a value outside the enumerators, such as one cast from an integer; it counts
    // as not holding.
    return false;
}

}   // namespace Strategies

template <> struct foundation::EnumNames<Strategies::Operations> {
    using enum Strategies::Operations;
    // Pairs each text with its value; a new enumerator needs a row here and a case in Holds.
    static constexpr std::pair<std::string_view, Strategies::Operations> names[] = {{"InEqual", InEqual},
                                                                                    {"InMore", InMore},
                                                                                    {"InLess", InLess},
                                                                                    {"MoreOrEqual", MoreOrEqual},
                                                                                    {"LessOrEqual", LessOrEqual}};
};
