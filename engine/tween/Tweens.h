#pragma once

#include "engine/tween/Tween.h"
#include "foundation/Reachable.h"
#include "foundation/SteadyList.h"

namespace engine {

// The running tweens. A tween started within a frame first moves in the next frame.
class Tweens : public foundation::Reachable<Tweens> {
public:
    Tweens();
    ~Tweens();

    void Tick() { Tick(running); }
    void TickLate() { Tick(runningLate); }
    void KillAll();

private:
    friend class Tween;
    using List = foundation::SteadyList<foundation::Ref<Tween::Node>>;
    static void Tick(List& list);

    List running, runningLate;
};

}   // namespace engine
