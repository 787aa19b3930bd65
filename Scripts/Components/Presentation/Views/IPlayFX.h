#pragma once

#include <cstdint>

namespace Components {

class IPlayFX {
public:
    virtual std::int32_t Id() const = 0;   // of the AnimationEventIdentifier that starts it
    virtual void Play(bool enable) = 0;
};

}   // namespace Components
