#pragma once

#include "Scripts/Components/Locations/CurrentLocationComponents.h"
#include "Scripts/Components/Locations/LocationInfoComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/Injected.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

/// [GameState, Location, Load] Loads the stages of the player's location and sets up its scenery.
class LoadLocationSystem final : public SystemOf<LoadLocationSystem, BaseGameStateSystem> {
protected:
    std::int32_t State() const override { return Identifiers::LoadLocationState; }
    void ProcessState(std::int32_t, std::int32_t) override;

private:
    void LoadLocation();

    Single<LocationInfoComponent> locations{this};
    Single<CurrentLocationConfigProviderComponent> current{this};
};

}   // namespace Systems
