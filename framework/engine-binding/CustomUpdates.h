// Updates at an interval of their own: a system lists ICustomUpdatable and is first called one interval after it went
// live.
#pragma once

#include "foundation/Event.h"
#include "framework/core/System.h"

#include <functional>
#include <utility>

namespace VOSKFramework::Runhost {

class ICustomUpdatable {
public:
    virtual void UpdateCustom() = 0;
    virtual float Interval() const = 0;   // seconds of game time, asked for before each round

    // An object that is not a system calls these itself. Updates also stop with the GameController.
    void StartUpdates();
    void StopUpdates() { routine.End(); }

    static void Follow(Core::Moment moment, ICustomUpdatable& self, Core::BaseSystem&) {
        if (moment == Core::Moment::Register) self.StartUpdates();
        if (moment == Core::Moment::Unbind) self.StopUpdates();
    }

private:
    foundation::Subscription routine;
};

// Calls back at an interval. It adds up the seconds and the rounds, and has a name for either use.
class CustomUpdateHandler final : public ICustomUpdatable {
public:
    CustomUpdateHandler(float interval, std::function<void()> onUpdate)
        : onUpdate(std::move(onUpdate)), interval(interval) {}
    void UpdateCustom() override {
        onUpdate();
        Elapsed += interval;
        ++RoundsPassed;
    }
    float Interval() const override { return interval; }

    float Elapsed = 0;
    int RoundsPassed = 0;

private:
    const std::function<void()> onUpdate;
    const float interval;
};
using CustomUpdateCounterHandler = CustomUpdateHandler;

}   // namespace VOSKFramework::Runhost
