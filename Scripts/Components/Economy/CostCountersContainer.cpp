/*
 * Holds a price as a list of costs and tests it against the player's counters. Ids pair the two
 * sides: for each cost, CanPlayerPay looks up the player's counter through FindPlayerCounter.
 * Nothing is taken from the player here.
 */
#include "Scripts/Components/Economy/CostCountersContainer.h"

#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <algorithm>

namespace Components {

void CostCountersContainer::Add(CostRef cost) {
    if (!Find(cost->Id())) counters.push_back(std::move(cost));
}

ICostCounter* CostCountersContainer::Find(std::int32_t counterId) const {
    const auto found = std::ranges::find(counters, counterId, [](const CostRef& cost) { return cost->Id(); });
    return found == counters.end() ? nullptr : found->get();
}

// An empty price can be paid, and so can one that uses up the last unit: 50 held covers a cost of
// 50. The first shortfall ends the loop, so the log names just one resource.
bool CostCountersContainer::CanPlayerPay() const {
    for (const CostRef& cost : counters) {
        const ICounter<int>* const held = FindPlayerCounter(cost->Id());
        if (held && held->Value() >= cost->Value()) continue;
        foundation::Log::Info((held ? "Not enough resources " : "Doesn't have resource ") +
                              VOSKFramework::Runhost::NameOfIdentifier(cost->Id()));
        return false;
    }
    return true;
}

ICounter<int>* FindPlayerCounter(std::int32_t counterId) {
    const auto* const counters =
        EntityManager::Default().GetComponentFromSingleTag<PlayerTagComponent, CountersHolderComponent>();
    return counters ? counters->GetCounter<ICounter<int>>(counterId) : nullptr;
}

}   // namespace Components
