// Local commands about the counters of an entity.
#pragma once

#include "foundation/Guid.h"
#include "framework/core/Names.h"
#include "framework/core/counters/Modifiers.h"

#include <cstdint>

namespace Commands {

/// [VOSK, Counters] Sent by a reactive counter to its entity on each change, with the old and new value.
template <class T> struct DiffCounterCommand {
    std::int32_t Id = 0;
    T Value{}, PreviousValue{}, MaxValue{};
};

/// [VOSK, Counters, Modifiers] Asks CountersHolderSystem to add a modifier to one counter on behalf of Owner.
/// If IsUnique, a counter that already has a modifier with this GUID is left alone.
template <class T> struct AddCounterModifierCommand {
    std::int32_t Id = 0;
    foundation::Guid Owner;
    Ref<IModifier<T>> Modifier;
    bool IsUnique = false;
};

/// [VOSK, Counters, Modifiers] Asks CountersHolderSystem to add a modifier to every counter with this sub id.
template <class T> struct AddCounterModifierBySubIDCommand {
    std::int32_t Id = 0;
    foundation::Guid Owner;
    Ref<IModifier<T>> Modifier;
    bool IsUnique = false;
};

/// [VOSK, Counters, Modifiers] Asks CountersHolderSystem to remove a modifier that Owner added to a counter.
template <class T> struct RemoveCounterModifierCommand {
    std::int32_t Id = 0;
    foundation::Guid Owner;
    Ref<IModifier<T>> Modifier;
};

// Takes the modifiers off all counters.
struct ResetCountersCommand {};

}   // namespace Commands
