// The framework's list: a vector that can also remove an element by moving the last one into its place, and may be
// changed while it is iterated. It goes by index and asks for the count at each step, so it visits what is added
// meanwhile. An index that isn't there throws.
#pragma once

#include "framework/core/collections/ArrayHelpers.h"

#include <algorithm>
#include <compare>
#include <cstddef>
#include <iterator>
#include <utility>
#include <vector>

namespace VOSKFramework::Core {

template <class T> class VOSKList {
public:
    std::vector<T> Data;

    VOSKList() = default;
    explicit VOSKList(int capacity) { Data.reserve(static_cast<std::size_t>(capacity)); }

    int Count() const { return static_cast<int>(Data.size()); }
    decltype(auto) operator[](int index) { return Data.at(static_cast<std::size_t>(index)); }
    decltype(auto) operator[](int index) const { return Data.at(static_cast<std::size_t>(index)); }
    bool Contains(const T& item) const { return IndexOf(item) >= 0; }
    int IndexOf(const T& item) const { return ArrayHelpers::IndexOf(Data, item); }

    int Add(T value) {
        Data.push_back(std::move(value));
        return Count() - 1;
    }

    // Places up to the index that were not there yet hold default values.
    int AddToIndex(T value, int neededIndex) {
        if (neededIndex >= Count()) ArrayHelpers::Grow(Data, neededIndex + 1);
        (*this)[neededIndex] = std::move(value);
        return neededIndex;
    }

    void AddListRange(const VOSKList& other) {
        for (int i = 0, end = other.Count(); i < end; ++i) Data.push_back(other[i]);   // other may be this list
    }

    bool Remove(const T& value) {
        const int index = IndexOf(value);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }
    void RemoveAt(int index) {
        (*this)[index];
        Data.erase(Data.begin() + index);
    }

    // These two fill the hole with the last element. They return whether there was one: false also when the only
    // element went.
    bool RemoveSwap(const T& value) { return RemoveAtSwap(IndexOf(value)); }
    bool RemoveAtSwap(int index) {
        if (index < 0) return false;
        (*this)[index];   // throws if there is none
        std::iter_swap(Data.begin() + index, std::prev(Data.end()));
        Data.pop_back();
        return Count() > 0;
    }
    // Also hands out the element that was moved.
    bool RemoveAtSwap(int index, T& newValue) {
        newValue = Count() > 1 ? Data.back() : T{};
        return RemoveAtSwap(index);
    }

    void Swap(int source, int destination) { (*this)[destination] = (*this)[source]; }   // a copy, not an exchange

    // Compares like `a.priority <=> b.priority`.
    template <class Compare> void Sort(Compare compare) {
        std::sort(Data.begin(), Data.end(), [&](const T& a, const T& b) { return std::is_lt(compare(a, b)); });
    }

    void Clear() { Data.clear(); }
    void ClearFast() { Data.clear(); }
    std::vector<T> ToArray() const { return Data; }

    auto begin() { return Walk<VOSKList>{this}; }
    auto begin() const { return Walk<const VOSKList>{this}; }
    std::default_sentinel_t end() const { return {}; }

private:
    template <class List> struct Walk {
        List* list;
        int index = 0;

        decltype(auto) operator*() const { return (*list)[index]; }
        void operator++() { ++index; }
        bool operator==(std::default_sentinel_t) const { return index >= list->Count(); }
    };
};

}   // namespace VOSKFramework::Core
