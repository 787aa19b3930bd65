#pragma once

namespace Components {

// A part of a unit's view that reacts when the unit takes damage.
class IDamageFX {
public:
    virtual void PlayAnimation() = 0;
};

}   // namespace Components
