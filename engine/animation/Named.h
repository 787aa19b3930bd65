// A list of named elements. In data it is an object whose entries keep their order; reading merges into what is
// there.
#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

namespace engine {

template <class T> struct Named : std::vector<T> {
    const T* Find(std::string_view name) const {
        const auto found = std::ranges::find(*this, name, &T::name);
        return found == this->end() ? nullptr : &*found;
    }
};

}   // namespace engine
