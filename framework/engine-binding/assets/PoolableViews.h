// What takes part when a view is taken from its pool and goes back.
#pragma once

namespace VOSKFramework::Runhost {

// Behaviours anywhere on a view.
class IStartOnPooling {
public:
    virtual void StartOnPooling() = 0;
};
class IStopOnPooling {
public:
    virtual void Stop() = 0;
};

}  // namespace VOSKFramework::Runhost
