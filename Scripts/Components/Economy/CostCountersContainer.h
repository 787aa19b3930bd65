#pragma once

#include "framework/core/counters/CountersHolderComponent.h"

#include <vector>

namespace Components {

// A price: the costs to pay, each from the player's counter of the same id.
class CostCountersContainer {
public:
    using CostRef = foundation::InterfaceRef<ICostCounter>;

    void Add(CostRef cost);                                             // an id that is present keeps its first cost
    ICostCounter* Find(std::int32_t counterId) const;                   // or null
    const std::vector<CostRef>& Counters() const { return counters; }   // in the order of addition

    bool CanPlayerPay() const;   // logs the reason for a refusal

private:
    std::vector<CostRef> counters;
};

ICounter<int>* FindPlayerCounter(std::int32_t counterId);   // or null

}   // namespace Components
