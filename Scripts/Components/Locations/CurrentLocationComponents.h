#pragma once

#include "Scripts/Components/Locations/LocationConfig.h"

namespace Components {

/// [Location, Provider] The location that was loaded last, with the sheets' numbers. The battle reads its length.
class CurrentLocationConfigProviderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    LocationConfigContainer LocationConfig;
};

/// [Location, Provider] The scenery of the location that was loaded last.
class LocationBackgroundViewProviderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    Handle<SceneObject> View;
};

}   // namespace Components
