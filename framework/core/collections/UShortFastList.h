#pragma once

#include "framework/core/collections/VOSKList.h"

#include <algorithm>
#include <cstdint>
#include <vector>

namespace VOSKFramework::Core {

// A list of 16-bit numbers that also tells which value was moved into a hole.
class UShortFastList : public VOSKList<std::uint16_t> {
public:
    struct ResultSwap {
        int oldIndex = 0, newIndex = 0;
    };

    using VOSKList::Add;
    using VOSKList::VOSKList;
    int Add() { return Add(0); }   // reserves a place
    std::uint16_t Get(int index) const { return (*this)[index]; }
    void Set(int index, std::uint16_t value) { (*this)[index] = value; }

    void RemoveSwap(std::uint16_t value, ResultSwap& result) { RemoveAtSwap(IndexOf(value), result); }
    bool RemoveAtSwap(int index, ResultSwap& result) {
        result = {Count() - 1, index};
        return VOSKList::RemoveAtSwap(index);
    }

    void Sort() { std::sort(Data.begin(), Data.end()); }
    void Sort(int index, int length) {
        if (length > 0) std::sort(&(*this)[index], &(*this)[index + length - 1] + 1);
    }
    std::vector<int> ToArray() const { return {Data.begin(), Data.end()}; }
};

}   // namespace VOSKFramework::Core
