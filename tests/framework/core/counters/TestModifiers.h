// Modifiers as tests need them: Modifier(Add, Percent, 10.0f) or Modifier(Multiply, Value, 2).
#pragma once

#include "framework/core/counters/Modifiers.h"

namespace VOSKFramework::Core {

using enum ModifierCalculationType;
using enum ModifierValueType;

// T follows from the parameter, so a float modifier needs 10.0f where a bare 10 makes an integer
// one. Without a guid argument each call draws a new one, and two such modifiers are not equal.
template <class T>
foundation::Ref<DefaultModifier<T>> Modifier(ModifierCalculationType calculation, ModifierValueType type, T parameter,
                                             foundation::Guid guid = foundation::Guid::New()) {
    foundation::Ref<DefaultModifier<T>> modifier = new DefaultModifier<T>;
    modifier->Value = parameter;
    modifier->CalculationType = calculation;
    modifier->ValueType = type;
    modifier->Guid = guid;
    return modifier;
}

}   // namespace VOSKFramework::Core
