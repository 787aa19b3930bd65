// Queries: which entities of a world hold these components, and none of those.
//
//     EntitiesFilter* enemies = nullptr;
//     void InitSystem() override { enemies = &Owner->World->GetFilter<EnemyTagComponent, HealthComponent>(); }
//     void UpdateLocal() override { for (Entity& enemy : *enemies) ... }
//
// A filter follows changes at the end of each frame, or when ForceUpdateFilter asks for it. While it is walked,
// entities may end, and the filter itself may be brought up to date: the walk skips who has left and does not reach
// newcomers.
#pragma once

#include "framework/core/Entity.h"

#include <array>
#include <bitset>
#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

namespace VOSKFramework::Core {

// Up to seven component types, by their hashes; 0 stands for none.
struct Filter {
    std::array<std::int32_t, 7> Masks{};
    int Lenght = 0;

    template <class... T> static Filter Get() {
        static_assert(sizeof...(T) <= 7);
        return {{TypesMap::GetComponentInfo<T>().TypeHashCode...}, sizeof...(T)};
    }

    void Add(std::int32_t typeHash) {   // a full one stays as it is
        if (Lenght < 7) Masks[static_cast<std::size_t>(Lenght++)] = typeHash;
    }
    // Outside 0 to 6, reading gives 0 and writing does nothing. Neither changes Lenght.
    std::int32_t operator[](int index) const {
        return index >= 0 && index < 7 ? Masks[static_cast<std::size_t>(index)] : 0;
    }
    void Set(int index, std::int32_t typeHash) {
        if (index >= 0 && index < 7) Masks[static_cast<std::size_t>(index)] = typeHash;
    }
    std::span<const std::int32_t> Types() const { return {Masks.data(), static_cast<std::size_t>(Lenght)}; }
    std::int32_t GetHashCode() const;
    // In any order. Different types may have one sum: where that matters, compare the types.
    friend bool operator==(const Filter& a, const Filter& b) { return a.GetHashCode() == b.GetHashCode(); }
};

class EntitiesFilter {
    // An entity that leaves during a walk leaves a null entry. The list is compacted after the outermost walk.
    class Walk {
    public:
        explicit Walk(EntitiesFilter& filter) : filter(filter), end(filter.members.size()) {
            ++filter.walks;
            SkipEnded();
        }
        ~Walk() {
            if (--filter.walks == 0) filter.CloseUp();
        }
        Walk(const Walk&) = delete;

        Entity& operator*() const { return *filter.members[place]; }
        void operator++() {
            ++place;
            SkipEnded();
        }
        bool operator!=(std::nullptr_t) const { return place < end; }

    private:
        void SkipEnded() {
            while (place < end && !(filter.members[place] && filter.members[place]->IsAlive)) ++place;
        }

        EntitiesFilter& filter;
        std::size_t place = 0;
        const std::size_t end;
    };

public:
    Walk begin() { return Walk(*this); }
    std::nullptr_t end() { return nullptr; }

    // These also count entities that have ended since the last update.
    int Count() const { return static_cast<int>(members.size() - emptyPlaces); }
    Entity& operator[](int position) const;   // throws outside 0 to Count() - 1
    std::vector<Entity*> ToArray() const;
    Entity* FirstOrDefault() const {
        return FirstOrDefault([](const Entity&) { return true; });
    }
    template <class Predicate> Entity* FirstOrDefault(Predicate predicate) const {
        for (Entity* const entity : members)
            if (entity && predicate(*entity)) return entity;
        return nullptr;
    }

    void ForceUpdateFilter();

    template <class T> bool IncludeMaskContains() const { return include[PlaceOf<T>()]; }
    template <class T> bool ExcludeMaskContains() const { return exclude[PlaceOf<T>()]; }

private:
    friend class World;
    using Mask = std::bitset<maxComponentTypes>;

    EntitiesFilter(World& world, const Mask& include, const Mask& exclude);
    static Mask MaskOf(const Filter& filter);
    template <class T> static std::size_t PlaceOf() {
        return static_cast<std::size_t>(TypesMap::GetComponentInfo<T>().Index);
    }
    void UpdateFilter(const std::vector<Entity*>& entities);
    void CloseUp();

    World& world;
    const Mask include, exclude;
    std::vector<Entity*> members;
    std::vector<std::int32_t> places;   // for each slot, its entity's index among the members, or -1
    std::size_t emptyPlaces = 0;
    int walks = 0;
};

}   // namespace VOSKFramework::Core
