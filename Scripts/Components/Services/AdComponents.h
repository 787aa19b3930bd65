#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

namespace Components {

// Counts the interstitials that have begun in this run, for a predicate to read.
class InterstitialInfoComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    int InterAdsShowed = 0;
};

// Names the placement under which a button shows its rewarded advertisement.
class RewardPlacementComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::int32_t PlacementId() const { return id; }

private:
    AdPlacementIdentifier id;
};

}   // namespace Components
