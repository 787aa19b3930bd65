#pragma once

#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

#include <cstdint>
#include <unordered_map>

namespace Components {

// Finds abilities by number. Each has a main number, and may have additional ones, which it takes over from others.
class AbilityMap {
public:
    Entity* Find(std::int32_t number) const;   // null if there is no such ability, or it is disposed
    void Add(Entity& ability, std::int32_t mainNumber);
    void AddAdditional(Entity& ability);
    void Remove(const Entity& ability, std::int32_t mainNumber);
    void Clear() { abilities.clear(); }

private:
    std::unordered_map<std::int32_t, AliveEntity> abilities;
};

}   // namespace Components
