// A map from numbers to values that can also be reached by slot. An entry keeps its slot while it lives; a new one
// takes the slot that was freed last.
#pragma once

#include "framework/core/collections/HashHelpers.h"

#include <cstddef>
#include <iterator>
#include <optional>
#include <unordered_map>
#include <utility>
#include <vector>

namespace VOSKFramework::Core {

template <class T> class IntHashMap {
public:
    explicit IntHashMap(int capacity = 0) { slotOfKey.reserve(HashHelpers::GetCapacity(capacity)); }

    int Count() const { return static_cast<int>(slotOfKey.size()); }
    bool Has(int key) const { return slotOfKey.contains(key); }

    // Returns the new entry's slot, or -1 when the key is there already; its value then stays.
    int Add(int key, T value) { return Has(key) ? -1 : Set(key, std::move(value)); }

    // Adds the entry or overwrites its value, and returns its slot.
    int Set(int key, T value) {
        int slot = TryGetIndex(key);
        if (slot < 0) slotOfKey[key] = slot = TakeSlot();
        At(slot).emplace(key, std::move(value));
        return slot;
    }

    // Returns the last value of an entry that was there.
    std::optional<T> Remove(int key) {
        const int slot = TryGetIndex(key);
        if (slot < 0) return {};
        std::optional<T> last = std::move(At(slot)->second);
        At(slot).reset();
        slotOfKey.erase(key);
        freeSlots.push_back(slot);
        if (Count() == 0) Clear();
        return last;
    }

    // The value in place, or null.
    T* TryGetValue(int key) {
        const int slot = TryGetIndex(key);
        return slot < 0 ? nullptr : &At(slot)->second;
    }
    T GetValueByKey(int key) const {
        const int slot = TryGetIndex(key);
        return slot < 0 ? T{} : GetValueByIndex(slot);
    }

    int TryGetIndex(int key) const {
        const auto found = slotOfKey.find(key);
        return found == slotOfKey.end() ? -1 : found->second;
    }
    // A slot without an entry throws.
    const T& GetValueByIndex(int slot) const { return slots.at(slot).value().second; }
    int GetKeyByIndex(int slot) const { return slots.at(slot).value().first; }

    // In the order of the slots.
    void CopyTo(std::vector<T>& array) const {
        array.clear();
        for (const auto& entry : slots)
            if (entry) array.push_back(entry->second);
    }

    void Clear() {
        slotOfKey.clear();
        slots.clear();
        freeSlots.clear();
    }

    // Goes over the slots of all entries: for (const int slot : map) keys.push_back(map.GetKeyByIndex(slot));
    auto begin() const { return Walk{*this, -1}.Next(); }
    std::default_sentinel_t end() const { return {}; }

private:
    struct Walk {
        const IntHashMap& map;
        int slot;

        Walk& Next() {
            do ++slot;
            while (*this != std::default_sentinel && !map.slots[static_cast<std::size_t>(slot)]);
            return *this;
        }
        int operator*() const { return slot; }
        void operator++() { Next(); }
        bool operator==(std::default_sentinel_t) const { return slot >= static_cast<int>(map.slots.size()); }
    };

    using Entry = std::optional<std::pair<int, T>>;
    Entry& At(int slot) { return slots[static_cast<std::size_t>(slot)]; }

    int TakeSlot() {
        if (freeSlots.empty()) {
            slots.emplace_back();
            return static_cast<int>(slots.size()) - 1;
        }
        const int slot = freeSlots.back();
        freeSlots.pop_back();
        return slot;
    }

    std::unordered_map<int, int> slotOfKey;
    std::vector<Entry> slots;
    std::vector<int> freeSlots;
};

}   // namespace VOSKFramework::Core
