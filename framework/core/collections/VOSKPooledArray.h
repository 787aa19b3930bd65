// The result of a collecting query: an array borrowed from a shared pool, so that a steady frame
// allocates nothing. It goes back when its holder is done, by Release or at the end of the scope.
#pragma once

#include "framework/core/collections/ArrayHelpers.h"

#include <algorithm>
#include <bit>
#include <cstddef>
#include <mutex>
#include <span>
#include <stdexcept>
#include <utility>
#include <vector>

namespace Helpers {

template <class T> class VOSKPooledArray {
public:
    std::vector<T> Items;   // its capacity is the size of the borrowed array

    // Room for at least 64 elements, and for the next power of two from the count on.
    static VOSKPooledArray GetArray(int count) {
        VOSKPooledArray array;
        {
            const std::scoped_lock lock(Shared().mutex);
            if (auto& spare = Shared().spare; !spare.empty()) {
                array.Items = std::move(spare.back());
                spare.pop_back();
            }
        }
        array.Items.reserve(std::bit_ceil(static_cast<std::size_t>(std::max(count, 64))));
        return array;
    }
    static VOSKPooledArray GetCopy(std::span<const T> copyFrom) {
        VOSKPooledArray copy = GetArray(static_cast<int>(copyFrom.size()));
        for (const T& element : copyFrom) copy.Add(element);
        return copy;
    }

    VOSKPooledArray(VOSKPooledArray&& other) noexcept : Items(std::exchange(other.Items, {})) {}
    VOSKPooledArray& operator=(VOSKPooledArray&& other) noexcept {
        std::swap(Items, other.Items);
        return *this;
    }
    ~VOSKPooledArray() { Release(); }

    int Count() const { return static_cast<int>(Items.size()); }
    void Add(T element) {
        if (Items.size() == Items.capacity()) throw std::overflow_error("pooled array not so big");
        Items.push_back(std::move(element));
    }
    bool Contains(const T& element) const { return VOSKFramework::Core::ArrayHelpers::IndexOf(Items, element) >= 0; }
    template <class Predicate> T FirstOrDefault(Predicate predicate) const {
        const auto found = std::find_if(Items.begin(), Items.end(), predicate);
        return found == Items.end() ? T{} : *found;
    }

    void Release() {
        if (Items.capacity() == 0) return;
        Items.clear();
        const std::scoped_lock lock(Shared().mutex);
        Shared().spare.push_back(std::exchange(Items, {}));
    }

    auto begin() const { return Items.begin(); }
    auto end() const { return Items.end(); }

private:
    VOSKPooledArray() = default;

    struct Pool {
        std::mutex mutex;
        std::vector<std::vector<T>> spare;
    };
    static Pool& Shared() {   // by all threads: an array may be returned on another one
        static Pool pool;
        return pool;
    }
};

}   // namespace Helpers
