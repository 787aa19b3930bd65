// The result buffer of a query: a vector that is cleared first and may grow, or an array that is filled up to its
// end. The caller owns the buffer, so that a query allocates nothing.
#pragma once

#include <concepts>
#include <cstddef>
#include <span>
#include <vector>

namespace engine {

template <class T> class Hits {
public:
    Hits(std::vector<T*>& list) : list(&list) { list.clear(); }
    template <class Array>
        requires std::convertible_to<Array&, std::span<T*>>
    Hits(Array& array) : array(array) {}

    bool IsFull() const { return !list && count == array.size(); }
    void Add(T& hit) {
        if (list)
            list->push_back(&hit);
        else
            array[count] = &hit;
        ++count;
    }
    std::size_t Count() const { return count; }

private:
    std::vector<T*>* list = nullptr;
    std::span<T*> array;
    std::size_t count = 0;
};

}   // namespace engine
