// A list that keeps its order and its places while foreign code runs during a walk over it.
//
// A removal during a walk empties the place, an addition goes beyond the count taken at the start, and the places close
// up when the outermost walk has ended, also by an exception. So whoever was there at the start and still is gets its
// call exactly once. An entry that converts to false is an empty place.
#pragma once

#include <algorithm>
#include <cstddef>
#include <utility>
#include <vector>

namespace foundation {

template <class T> class SteadyList {
public:
    void Add(T entry) {
        entries.push_back(std::move(entry));
        ++count;
    }

    // Removes the first entry that matches; false when none does.
    template <class Matches> bool RemoveFirst(Matches matches) {
        for (std::size_t i = 0; i < entries.size(); ++i) {
            if (!entries[i] || !matches(std::as_const(entries[i]))) continue;
            [[maybe_unused]] const T removed =
                std::exchange(entries[i], T{});   // dies last: its end may run foreign code
            --count;
            if (walks == 0) entries.erase(entries.begin() + static_cast<std::ptrdiff_t>(i));
            return true;
        }
        return false;
    }

    template <class Matches> void RemoveAll(Matches matches) {
        const Walk walk(*this);
        for (std::size_t i = 0; i < entries.size(); ++i) {
            if (!entries[i] || !matches(std::as_const(entries[i]))) continue;
            [[maybe_unused]] const T removed = std::exchange(entries[i], T{});
            --count;
        }
    }
    // Empties the list: visit gets each entry when it is out already, also those that are added meanwhile.
    template <class Visit> void TakeAll(Visit visit) {
        const Walk walk(*this);
        for (std::size_t i = 0; i < entries.size(); ++i) {
            const T entry = std::exchange(entries[i], T{});
            if (!entry) continue;
            --count;
            visit(entry);
        }
    }
    void Clear() {
        TakeAll([](const T&) {});
    }

    // Calls visit with a copy of each entry, since the entry itself may move or go meanwhile.
    template <class Visit> void ForEach(Visit visit) {
        const Walk walk(*this);
        const std::size_t end = entries.size();
        for (std::size_t i = 0; i < end; ++i)
            if (T entry = entries[i]) visit(entry);
    }

    std::size_t Count() const { return count; }
    bool IsEmpty() const { return count == 0; }

private:
    class Walk {
    public:
        explicit Walk(SteadyList& list) : list(list) { ++list.walks; }
        ~Walk() {
            if (--list.walks == 0 && list.count != list.entries.size()) list.CloseUp();
        }
        Walk(const Walk&) = delete;

    private:
        SteadyList& list;
    };

    void CloseUp() {
        if (count == 0)
            entries.clear();
        else
            std::erase_if(entries, [](const T& entry) { return !entry; });
    }

    std::vector<T> entries;
    std::size_t count = 0;   // entries that are not empty places
    int walks = 0;
};

}   // namespace foundation
