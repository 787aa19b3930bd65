// An array whose elements never move, so that other threads can read it while one makes it longer.
#pragma once

#include <array>
#include <atomic>
#include <bit>
#include <cstddef>
#include <memory>

namespace VOSKFramework::Core {

template <class T> class GrowingArray {
public:
    std::size_t Count() const { return count; }

    T& operator[](std::size_t index) const {
        const std::size_t place = index + 1, first = std::bit_floor(place);
        return blocks[static_cast<std::size_t>(std::countr_zero(first))][place - first];
    }

    void Resize(std::size_t newCount) {   // by one thread at a time; what lies beyond the end stays in memory
        for (std::size_t i = 0; newCount >> i > 0; ++i)
            if (!blocks[i]) blocks[i] = std::make_unique<T[]>(std::size_t{1} << i);
        count = newCount;
    }

private:
    std::array<std::unique_ptr<T[]>, 32> blocks;   // each is twice as long as the one before
    std::atomic<std::size_t> count = 0;
};

}   // namespace VOSKFramework::Core
