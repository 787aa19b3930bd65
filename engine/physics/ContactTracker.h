// Tracks contacts from step to step and calls the begin and end hooks.
#pragma once

#include "engine/scene/Handle.h"

#include <array>
#include <cstdint>
#include <vector>

namespace engine {

class Collider;

struct ColliderPair {
    ColliderPair(Collider& a, Collider& b);
    Collider *first, *second;   // the one enabled earlier first
    std::uint64_t key;          // made of both colliders' numbers, so a re-enabled collider forms new pairs
};

class ContactTracker {
public:
    // Compares with the last step and reports ends, then begins, each in the order in which the colliders were enabled.
    // Hooks may create, move and destroy whatever they like.
    void Update(std::vector<ColliderPair>& pairs);

private:
    struct TrackedContact {
        std::uint64_t key;
        std::array<Handle<Collider>, 2> colliders;
        bool isTrigger;
        std::array<bool, 2> hasBegun{};   // only a collider whose begin hook ran gets the end hook
    };

    static void CallBeginHooks(TrackedContact& contact);
    static void CallEndHooks(const TrackedContact& contact);

    std::vector<TrackedContact> contacts, next, ended;   // sorted by key
};

}   // namespace engine
