/*
 * Hands out slots of a world's array as light entities and keeps the filters in step. A change to
 * a slot's state or component types goes through Updated, which queues its index once; when
 * FinishUpdate fires, UpdateFilters gives that queue to each filter and then empties it. A link
 * counts as alive only while its Generation equals that of its slot.
 */
#include "framework/core/FastEntity.h"

#include "framework/core/EntityManager.h"

#include <algorithm>
#include <stdexcept>

namespace VOSKFramework::Core {

// Numbers follow the order in which the fastTypeIndex variables are initialised, which the
// language leaves open, so they must not be saved.
int detail::NextFastTypeIndex() {
    static int count = 0;
    return count++;
}

FastEntity FastEntity::Get(Core::World& world) { return world.FastWorld().GetFastEntity(); }
FastEntity FastEntity::Get() { return Get(EntityManager::Default()); }

bool FastEntity::IsFastEntityAlive() const {
    if (!FastWorld || !FastWorld->World.IsAlive()) return false;
    return FastWorld->slots[Index].IsReady && FastWorld->slots[Index].Generation == Generation;
}

void FastEntity::DestroyFastEntity() const {
    if (!IsFastEntityAlive()) return;
    auto& slot = FastWorld->Updated(Index);
    slot.IsReady = false;
    // Old links now fail the Generation test, so a second call with the same link returns early
    // instead of freeing the slot twice.
    ++slot.Generation;
    slot.ComponentIndeces.reset();
    FastWorld->freeSlots.push_back(Index);
}

void FastEntity::RemoveComponent(int typeIndex) const {
    const auto type = static_cast<std::size_t>(typeIndex);
    if (FastWorld->slots[Index].ComponentIndeces.test(type)) FastWorld->Updated(Index).ComponentIndeces.reset(type);
}

FastWorld::FastWorld(Core::World& world)
    : World(world), frameEnd(world.GlobalUpdateSystem.FinishUpdate.Subscribe([this] { UpdateFilters(); })) {
    AddSlots(32);
    freeSlots.pop_front();   // slot 0 is never handed out
}

void FastWorld::AddSlots(std::size_t count) {
    const std::size_t first = slots.size();
    if (first + count > maxSlots) throw std::length_error("a world has room for 65535 fast entities");
    slots.resize(first + count);
    for (const auto& provider : providers)
        if (provider) provider->Resize(slots.size());
    for (std::size_t i = first; i < slots.size(); ++i) freeSlots.push_back(static_cast<std::uint16_t>(i));
}

FastEntity FastWorld::GetFastEntity() {
    // Doubling leads from 32 to 65536 slots; the next one throws in AddSlots before anything has
    // changed.
    if (freeSlots.empty()) AddSlots(slots.size());
    const std::uint16_t index = freeSlots.front();
    freeSlots.pop_front();
    Updated(index).IsReady = true;
    return {this, index, slots[index].Generation};
}

FastWorld::Slot& FastWorld::Updated(std::uint16_t index) {
    Slot& slot = slots[index];
    if (!slot.Updated) updatedSlots.push_back(index);
    slot.Updated = true;
    return slot;
}

void FastWorld::Free() {
    for (auto& provider : providers) provider = nullptr;
    filters.clear();
}

FastEntitiesFilter& FastWorld::GetFastFilter() { return *filters.emplace_back(new FastEntitiesFilter(*this)); }

void FastWorld::UpdateFilters() {
    for (const auto& filter : filters) filter->UpdateFilter(updatedSlots);
    for (const std::uint16_t index : updatedSlots) slots[index].Updated = false;
    updatedSlots.clear();
}

FastEntitiesFilter& FastEntitiesFilter::Change(Types& types, int typeIndex) {
    types.set(static_cast<std::size_t>(typeIndex));
    // The queue lists only recent changes, so older slots need a full scan under the new types.
    isNeedFullUpdate = true;
    return *this;
}

void FastEntitiesFilter::AddEntityToFilter(FastEntity entity) {
    if (std::ranges::find(entities, entity.Index) == entities.end()) entities.push_back(entity.Index);
}

void FastEntitiesFilter::RemoveEntityFromFilter(FastEntity entity) {
    // Only the mark goes: the entity stays listed until UpdateFilter rebuilds the list. A slot
    // added since the last update has no mark yet.
    if (entity.Index < check.size()) check[entity.Index] = false;
}

void FastEntitiesFilter::UpdateFilter(const std::vector<std::uint16_t>& updated) {
    const auto update = [&](std::size_t index) {
        const FastWorld::Slot& slot = world.slots[index];
        const Types& types = slot.ComponentIndeces;
        // With include 101 and exclude 010, types 101 match, 111 fail on the exclusion and 001
        // lack an included one.
        check[index] = slot.IsReady && (types & include) == include && (types & exclude).none();
    };
    check.resize(world.slots.size());
    if (isNeedFullUpdate)
        for (std::size_t i = 0; i < check.size(); ++i) update(i);
    else
        for (const std::uint16_t index : updated) update(index);
    isNeedFullUpdate = false;

    entities.clear();
    for (std::size_t i = 0; i < check.size(); ++i)
        if (check[i]) entities.push_back(static_cast<std::uint16_t>(i));
}

}   // namespace VOSKFramework::Core
