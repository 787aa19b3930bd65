// Changes of a list that somebody walks: they wait until its owner has them applied, before or after the walk.
#pragma once

#include "framework/core/collections/VOSKList.h"

#include <utility>
#include <vector>

namespace VOSKFramework::Core {

/// [VOSK, Helpers] Queues removals from a list that is being iterated, until ProcessRemoving applies them.
template <class T> class Remover {
public:
    explicit Remover(VOSKList<T>& list) : list(list) {}

    void Add(T removed) { queue.push_back(std::move(removed)); }   // queues a removal
    void ProcessRemoving() {
        for (const T& removed : queue) list.Remove(removed);
        queue.clear();
    }

private:
    VOSKList<T>& list;
    std::vector<T> queue;
};

/// [VOSK, Helpers] Queues additions and removals for a list that is being iterated, until Process applies them.
template <class T> class AddAndRemoveHelper {
public:
    explicit AddAndRemoveHelper(VOSKList<T>& list) : list(list), remover(list) {}

    void Add(T element) { added.push_back(std::move(element)); }
    void Remove(T element) { remover.Add(std::move(element)); }
    void Process() {   // removals first, so that an element may be taken out and put in again
        remover.ProcessRemoving();
        for (T& element : added) list.Add(std::move(element));
        added.clear();
    }

private:
    VOSKList<T>& list;
    Remover<T> remover;
    std::vector<T> added;
};

}   // namespace VOSKFramework::Core
