// Live views of a collection that a component keeps for itself: others read through them and see each change.
// A view must not outlive the collection.
#pragma once

#include "framework/core/collections/VOSKList.h"

#include <cstddef>
#include <ranges>
#include <span>
#include <unordered_map>
#include <vector>

namespace VOSKFramework::Core {

template <class T> class ReadonlyVOSKList {
public:
    ReadonlyVOSKList(const VOSKList<T>& list) : list(&list) {}

    decltype(auto) operator[](int index) const { return (*list)[index]; }
    int Count() const { return list->Count(); }
    std::span<const T> Array() const { return list->Data; }
    auto begin() const { return list->begin(); }
    auto end() const { return list->end(); }

private:
    const VOSKList<T>* list;
};

template <class T> class ReadonlyList {
public:
    ReadonlyList(const std::vector<T>& list) : list(&list) {}

    decltype(auto) operator[](int index) const { return list->at(static_cast<std::size_t>(index)); }
    int Count() const { return static_cast<int>(list->size()); }
    auto begin() const { return list->begin(); }
    auto end() const { return list->end(); }

private:
    const std::vector<T>* list;
};

template <class Key, class Value> class ReadOnlyDictionary {
public:
    ReadOnlyDictionary(const std::unordered_map<Key, Value>& dict) : dict(&dict) {}

    const Value& operator[](const Key& key) const { return dict->at(key); }   // throws when the key is absent
    const Value* TryGetValue(const Key& key) const {
        const auto found = dict->find(key);
        return found == dict->end() ? nullptr : &found->second;
    }
    bool ContainsKey(const Key& key) const { return dict->contains(key); }
    auto Keys() const { return std::views::keys(*dict); }
    auto Values() const { return std::views::values(*dict); }
    int Count() const { return static_cast<int>(dict->size()); }
    auto begin() const { return dict->begin(); }
    auto end() const { return dict->end(); }

private:
    const std::unordered_map<Key, Value>* dict;
};

}   // namespace VOSKFramework::Core
