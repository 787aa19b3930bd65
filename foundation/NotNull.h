// The check behind `->` and `*` of the references that data can leave empty: using an empty one throws.
#pragma once

#include "foundation/TypeHash.h"

#include <string_view>

namespace foundation {

namespace detail {
[[noreturn, gnu::cold]] void ThrowNull(std::string_view type);   // out of line, so that a use costs one comparison
}

template <class T> T* NotNull(T* pointer) {
    if (!pointer) detail::ThrowNull(TypeName<T>());
    return pointer;
}

}   // namespace foundation
