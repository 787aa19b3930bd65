#pragma once

#include <algorithm>
#include <cstddef>
#include <iterator>

namespace VOSKFramework::Core::ArrayHelpers {

template <class Array> void Grow(Array& array, int newSize) { array.resize(static_cast<std::size_t>(newSize)); }

// The first position that holds the value, or -1.
template <class Array, class Value> int IndexOf(const Array& array, const Value& value) {
    const auto found = std::find(std::begin(array), std::end(array), value);
    return found == std::end(array) ? -1 : static_cast<int>(found - std::begin(array));
}

}   // namespace VOSKFramework::Core::ArrayHelpers
