// A list that keeps its order and its places while foreign code runs during a walk over it.
//
// A removal during a walk empties the place, an addition goes beyond the count taken at the start, and the places close
// up when the outermost walk has ended, also by an exception. So whoever was there at the start and still is gets its
// call exactly once. An entry that converts to false is an empty place.
#pragma once

#include "foundation/Log.h"

#include <algorithm>
#include <cstddef>
#include <utility>
#include <vector>

namespace foundation {

template <class T> class SteadyList {
public:
    // Takes an entry, or the values to build one from.
    template <class... Values> void Add(Values&&... values) { entries.emplace_back(std::forward<Values>(values)...); }

    // Removes the first entry that matches; false when none does.
    template <class Matches> bool RemoveFirst(Matches matches) {
        for (std::size_t i = 0; i < entries.size(); ++i) {
            if (!entries[i] || !matches(std::as_const(entries[i]))) continue;
            // The entry is destroyed last, since its destructor may run foreign code.
            [[maybe_unused]] const T removed = std::exchange(entries[i], T{});
            if (isWalked)
                ++emptyPlaces;
            else
                entries.erase(entries.begin() + static_cast<std::ptrdiff_t>(i));
            return true;
        }
        return false;
    }

    template <class Matches> void RemoveAll(Matches matches) {
        const Walk walk(*this);
        for (std::size_t i = 0; i < entries.size(); ++i) {
            if (!entries[i] || !matches(std::as_const(entries[i]))) continue;
            [[maybe_unused]] const T removed = std::exchange(entries[i], T{});
            ++emptyPlaces;
        }
    }
    // Empties the list: visit gets each entry when it is out already, also those that are added meanwhile.
    template <class Visit> void TakeAll(Visit visit) {
        const Walk walk(*this);
        for (std::size_t i = 0; i < entries.size(); ++i) {
            const T entry = std::exchange(entries[i], T{});
            if (!entry) continue;
            ++emptyPlaces;
            visit(entry);
        }
    }
    void Clear() {
        TakeAll([](const T&) {});
    }

    // Calls visit with a copy of each entry, since the entry itself may move or go meanwhile. Inlined always, or a
    // command to one listener would take a quarter longer.
    template <class Visit> [[gnu::always_inline]] void ForEach(Visit visit) {
        const Walk walk(*this);
        const std::size_t end = entries.size();
        for (std::size_t i = 0; i < end; ++i)
            if (T entry = entries[i]) visit(entry);
    }
    // The same for listeners, of which one that fails silences no other: what the first one throws reaches the caller
    // when all have had their call, and what others throw is logged.
    template <class Call> void CallEach(Call call) {
        const Walk walk(*this);
        const std::size_t end = entries.size();
        std::size_t i = 0;
        try {
            for (; i < end; ++i)
                if (T entry = entries[i]) call(entry);
        } catch (...) {
            for (++i; i < end; ++i)
                if (T entry = entries[i]) Log::Guard({}, [&] { call(entry); });
            throw;
        }
    }

    std::size_t Count() const { return entries.size() - emptyPlaces; }
    bool IsEmpty() const { return Count() == 0; }

private:
    class Walk {
    public:
        explicit Walk(SteadyList& list) : list(list), isOutermost(!std::exchange(list.isWalked, true)) {}
        ~Walk() {
            if (!isOutermost) return;
            list.isWalked = false;
            if (list.emptyPlaces > 0) list.CloseUp();
        }
        Walk(const Walk&) = delete;

    private:
        SteadyList& list;
        const bool isOutermost;
    };

    void CloseUp() {
        if (IsEmpty())
            entries.clear();
        else
            std::erase_if(entries, [](const T& entry) { return !entry; });
        emptyPlaces = 0;
    }

    std::vector<T> entries;
    unsigned emptyPlaces = 0;   // only during a walk
    bool isWalked = false;
};

}   // namespace foundation
