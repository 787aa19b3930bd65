// Who touches whom, from one step to the next, and the hooks that hear of it.
#pragma once

#include "engine/scene/Handle.h"

#include <array>
#include <cstdint>
#include <vector>

namespace engine {

class Collider;

struct Pair {
    Pair(Collider& a, Collider& b);
    Collider *first, *second;   // the one enabled earlier first
    std::uint64_t key;          // of both their numbers: a collider that was away and is back makes other pairs
};

class Touches {
public:
    // Compares with the last step and reports ends, then begins, each in the order in which the colliders were enabled.
    // Hooks may create, move and destroy whatever they like.
    void Update(std::vector<Pair>& pairs);

private:
    struct Touch {
        std::uint64_t key;
        std::array<Handle<Collider>, 2> colliders;
        bool isTrigger;
        std::array<bool, 2> isTold{};   // an end is for those only who heard of the begin
    };

    static void TellBegin(Touch& touch);
    static void TellEnd(const Touch& touch);

    std::vector<Touch> touches, next, ended;   // by key
};

}   // namespace engine
