// Local commands about the counters of an entity.
#pragma once

#include "foundation/Guid.h"
#include "framework/core/Names.h"
#include "framework/core/counters/Modifiers.h"

#include <cstdint>

namespace Commands {

// A counter has changed.
template <class T> struct DiffCounterCommand {
    std::int32_t Id = 0;
    T Value{}, PreviousValue{}, MaxValue{};
};

// On behalf of the owner. When unique, only if the counter has no modifier with this GUID.
template <class T> struct AddCounterModifierCommand {
    std::int32_t Id = 0;
    foundation::Guid Owner;
    Ref<IModifier<T>> Modifier;
    bool IsUnique = false;
};

// To all counters with this sub id.
template <class T> struct AddCounterModifierBySubIDCommand {
    std::int32_t Id = 0;
    foundation::Guid Owner;
    Ref<IModifier<T>> Modifier;
    bool IsUnique = false;
};

template <class T> struct RemoveCounterModifierCommand {
    std::int32_t Id = 0;
    foundation::Guid Owner;
    Ref<IModifier<T>> Modifier;
};

// Takes the modifiers off all counters.
struct ResetCountersCommand {};

}   // namespace Commands
