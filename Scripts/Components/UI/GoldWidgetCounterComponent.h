#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/counters/CounterComponents.h"

namespace Components {

// The gold that a widget shows, which follows the player's own when the coins have arrived.
class GoldWidgetCounterComponent final : public SimpleIntCounterWithDiffBaseComponent {
public:
    std::int32_t Id() const override { return Identifiers::Gold; }
};

}   // namespace Components
