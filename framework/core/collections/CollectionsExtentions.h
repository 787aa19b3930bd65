// Helpers for lists and maps: random picks, and conditional additions and removals.
// A list is a vector or a VOSKList.
#pragma once

#include "foundation/Random.h"
#include "framework/core/collections/VOSKList.h"

#include <memory>
#include <stdexcept>
#include <unordered_set>
#include <utility>
#include <vector>

namespace Helpers {

namespace detail {

template <class T> std::vector<T>& Elements(std::vector<T>& list) { return list; }
template <class T> std::vector<T>& Elements(VOSKFramework::Core::VOSKList<T>& list) { return list.Data; }

template <class T> bool IsNull(const T& value) {
    if constexpr (requires { value == nullptr; })
        return value == nullptr;
    else
        return false;
}

}   // namespace detail

template <class List> int GetRandomIndex(const List& list) {
    return foundation::Random::Range(0, static_cast<int>(std::size(list)));
}

// Accepts any range.
template <class Sequence> auto GetRandomElement(const Sequence& sequence) {
    int count = 0;
    for ([[maybe_unused]] const auto& element : sequence) ++count;
    int chosen = foundation::Random::Range(0, count);
    for (const auto& element : sequence)
        if (chosen-- == 0) return element;
    throw std::out_of_range("there is no random element of nothing");
}
template <class Sequence> auto GetRandomOrDefaultElement(const Sequence& sequence) {
    using Element = decltype(GetRandomElement(sequence));
    return sequence.begin() == sequence.end() ? Element{} : GetRandomElement(sequence);
}

template <class List> void Shuffle(List& list) {
    auto& elements = detail::Elements(list);
    for (std::size_t left = elements.size(); left > 1; --left)
        std::swap(elements[left - 1], elements[foundation::Random::Range(0, static_cast<int>(left))]);
}

// Adds the element unless the list has it, or removes the first one; returns whether the list has changed.
template <class List, class Element> bool AddOrRemoveElement(List& list, const Element& element, bool add) {
    auto& elements = detail::Elements(list);
    const int index = VOSKFramework::Core::ArrayHelpers::IndexOf(elements, element);
    if (add == (index >= 0)) return false;
    if (add)
        elements.push_back(element);
    else
        elements.erase(elements.begin() + index);
    return true;
}
template <class List, class Element> void AddUniqueElement(List& list, const Element& element) {
    AddOrRemoveElement(list, element, true);
}
template <class T> void AddOrRemoveElement(std::unordered_set<T>& set, const T& element, bool add) {
    if (add)
        set.insert(element);
    else
        set.erase(element);
}

template <class T, class Predicate> void RemoveElement(VOSKFramework::Core::VOSKList<T>& list, Predicate predicate) {
    std::erase_if(list.Data, [&](const T& element) { return !detail::IsNull(element) && predicate(element); });
}

// The value under the key, a new one when there is none.
template <class Map> auto& AddOrGet(Map& map, const typename Map::key_type& key) { return map[key]; }
template <class Map> void AddOrReplace(Map& map, const typename Map::key_type& key, typename Map::mapped_type value) {
    map.insert_or_assign(key, std::move(value));
}
template <class Map> void RemoveNullValues(Map& map) {
    erase_if(map, [](const auto& entry) { return detail::IsNull(entry.second); });
}

// The first component of the list that is a T, or null.
template <class T, class List> T* GetComponent(const List& components) {
    for (const auto& component : components)
        if (T* found = dynamic_cast<T*>(std::to_address(component))) return found;
    return nullptr;
}

}   // namespace Helpers
