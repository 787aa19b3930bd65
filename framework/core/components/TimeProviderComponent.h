#pragma once

#include "framework/core/Component.h"

namespace Components {

/// [VOSK, Time] A source of frame time, for code that should not read the clock directly.
class ITimeProvider {
public:
    virtual float DeltaTime() const = 0;
};

/// [VOSK, Time, Provider] The world's time provider: it reports the frame time of the game clock.
class TimeProviderComponent final : public BaseComponent, public IWorldSingleComponent, public ITimeProvider {
public:
    float DeltaTime() const override;
};

}   // namespace Components
