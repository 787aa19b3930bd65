// Light entities, for what comes in great numbers: each is a slot in an array, and its components are plain values in
// arrays beside it. They have no systems and hear no commands.
//
//     struct Speed : IFastComponent { float Value = 1; };
//
//     FastEntity spark = FastEntity::Get(world);
//     spark.AddComponent(Speed{3});
//     FastEntitiesFilter& moving = world.FastWorld().GetFastFilter().With<Speed>();   // take it once and keep it
//     for (const FastEntity entity : moving) entity.GetComponent<Speed>().Value *= 0.9f;
//
// Filters follow at the end of the frame. A FastEntity is a link to its slot: test whether it lives before later use.
#pragma once

#include "foundation/Event.h"

#include <array>
#include <bitset>
#include <concepts>
#include <cstddef>
#include <cstdint>
#include <deque>
#include <memory>
#include <utility>
#include <vector>

namespace VOSKFramework::Core {

class FastWorld;
class World;

class IFastComponent {};

namespace detail {
inline constexpr std::size_t maxFastTypes = 64;
int NextFastTypeIndex();
}   // namespace detail
template <std::derived_from<IFastComponent> T> inline const int fastTypeIndex = detail::NextFastTypeIndex();

struct FastEntity {
    Core::FastWorld* FastWorld = nullptr;
    std::uint16_t Index = 0, Generation = 0;

    static FastEntity Get(Core::World& world);
    static FastEntity Get();   // in the default world
    void DestroyFastEntity() const;
    bool IsFastEntityAlive() const;

    template <class T> T& AddComponent(T component = T()) const;
    template <class T> T& GetOrAddComponent(T component = T()) const;
    template <class T> T& GetComponent() const;      // unchecked: the stored value, even if the entity has none
    template <class T> T* TryGetComponent() const;   // null when it has none
    template <class T> void RemoveComponent() const { RemoveComponent(fastTypeIndex<T>); }
    void RemoveComponent(int typeIndex) const;
};

class FastEntitiesFilter {
public:
    template <class T> FastEntitiesFilter& With() { return Change(include, fastTypeIndex<T>); }
    template <class T> FastEntitiesFilter& WithOut() { return Change(exclude, fastTypeIndex<T>); }

    int Count() const { return static_cast<int>(entities.size()); }
    const std::vector<std::uint16_t>& Entities() const { return entities; }

    // A manual addition lasts until the frame ends; a manual removal lasts from then until the entity changes.
    void AddEntityToFilter(FastEntity entity);
    void RemoveEntityFromFilter(FastEntity entity);

    struct Walk {
        const FastEntitiesFilter& filter;
        std::size_t place;

        FastEntity operator*() const;
        void operator++() { ++place; }
        bool operator!=(const Walk& end) const { return place < end.place; }
    };
    Walk begin() const { return {*this, 0}; }
    Walk end() const { return {*this, entities.size()}; }

private:
    friend class FastWorld;
    using Types = std::bitset<detail::maxFastTypes>;

    explicit FastEntitiesFilter(FastWorld& world) : world(world) {}
    FastEntitiesFilter& Change(Types& types, int typeIndex);
    void UpdateFilter(const std::vector<std::uint16_t>& updated);

    FastWorld& world;
    Types include, exclude;
    std::vector<bool> check;   // by slot: whether it matches
    std::vector<std::uint16_t> entities;
    bool isNeedFullUpdate = true;
};

// The light entities of one world.
class FastWorld {
public:
    explicit FastWorld(Core::World& world);

    FastEntity GetFastEntity();
    FastEntitiesFilter& GetFastFilter();   // a new one with each call; it lives as long as the world
    void Free();                           // the world has ended; links may still ask

    Core::World& World;

private:
    friend struct FastEntity;
    friend class FastEntitiesFilter;

    static constexpr std::size_t maxSlots = 0x10000;

    struct Slot {
        std::uint16_t Generation = 0;
        bool IsReady = false, Updated = false;
        std::bitset<detail::maxFastTypes> ComponentIndeces;
    };
    struct Provider {
        virtual ~Provider() = default;
        virtual void Resize(std::size_t count) = 0;
    };
    template <class T> struct ProviderOf final : Provider {
        // With room for all slots, references stay valid as it grows. Room that is never written takes no memory.
        ProviderOf() { components.reserve(maxSlots); }
        void Resize(std::size_t count) override { components.resize(count); }
        std::vector<T> components;
    };

    template <class T> T& Component(std::uint16_t slot);
    template <class T> void AddProvider(std::unique_ptr<Provider>& place);
    Slot& Updated(std::uint16_t slot);
    void AddSlots(std::size_t count);
    void UpdateFilters();

    std::vector<Slot> slots;
    std::deque<std::uint16_t> freeSlots;
    std::vector<std::uint16_t> updatedSlots;
    std::array<std::unique_ptr<Provider>, detail::maxFastTypes> providers;   // by type, from the first use on
    std::vector<std::unique_ptr<FastEntitiesFilter>> filters;
    foundation::Subscription frameEnd;
};

inline FastEntity FastEntitiesFilter::Walk::operator*() const {
    const std::uint16_t index = filter.entities.at(place);
    return {&filter.world, index, filter.world.slots[index].Generation};
}

template <class T> T& FastWorld::Component(std::uint16_t slot) {
    auto& provider = providers.at(static_cast<std::size_t>(fastTypeIndex<T>));
    if (!provider) AddProvider<T>(provider);
    return static_cast<ProviderOf<T>&>(*provider).components[slot];
}

// Kept out of line, so that the compiler inlines Component into a walk.
template <class T> [[gnu::noinline]] void FastWorld::AddProvider(std::unique_ptr<Provider>& place) {
    place = std::make_unique<ProviderOf<T>>();
    place->Resize(slots.size());
}

template <class T> T& FastEntity::GetComponent() const { return FastWorld->Component<T>(Index); }

template <class T> T& FastEntity::AddComponent(T component) const {
    T& place = GetComponent<T>();
    place = std::move(component);
    FastWorld->Updated(Index).ComponentIndeces.set(static_cast<std::size_t>(fastTypeIndex<T>));
    return place;
}

template <class T> T* FastEntity::TryGetComponent() const {
    const bool exists = FastWorld->slots[Index].ComponentIndeces[static_cast<std::size_t>(fastTypeIndex<T>)];
    return exists ? &GetComponent<T>() : nullptr;
}

template <class T> T& FastEntity::GetOrAddComponent(T component) const {
    T* const held = TryGetComponent<T>();
    return held ? *held : AddComponent(std::move(component));
}

}   // namespace VOSKFramework::Core
