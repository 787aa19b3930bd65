#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/counters/CounterComponents.h"

namespace Components {

/// [UI, Counters] The gold that a widget shows. It catches up with the gold of the player as flying coins land.
class GoldWidgetCounterComponent final : public SimpleIntCounterWithDiffBaseComponent {
public:
    std::int32_t Id() const override { return Identifiers::Gold; }
};

}   // namespace Components
