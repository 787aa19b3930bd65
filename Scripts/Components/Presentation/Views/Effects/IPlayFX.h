#pragma once

#include <cstdint>

namespace Components {

// An effect that is part of a unit's view and starts on an animation event.
class IPlayFX {
public:
    virtual std::int32_t Id() const = 0;   // the AnimationEventIdentifier that starts the effect
    virtual void Play(bool enable) = 0;
};

}   // namespace Components
