#pragma once

#include "engine/scene/Behaviour.h"

#include <vector>

namespace engine {

// Behaviours with one hook in common, in the order of their calls.
class HookList {
public:
    void Add(Behaviour& behaviour) { newcomers.push_back(&behaviour); }
    void Remove(const Behaviour& behaviour);
    void Run(void (Behaviour::*hook)());
    void OrderChanged() { isOrdered = false; }

private:
    std::vector<Behaviour*> members;     // null where a member was removed
    std::vector<Behaviour*> newcomers;   // called from the next run on
    bool isOrdered = true;
};

}   // namespace engine
