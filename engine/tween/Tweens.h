#pragma once

#include "engine/tween/Tween.h"
#include "foundation/SteadyList.h"

namespace engine {

// The running tweens. A tween started within a frame first moves in the next frame.
class Tweens {
public:
    Tweens();
    ~Tweens();
    Tweens(const Tweens&) = delete;
    static Tweens& Current();

    void Tick() { Tick(running); }
    void TickLate() { Tick(runningLate); }
    void KillAll();

private:
    friend class Tween;
    using List = foundation::SteadyList<foundation::Ref<Tween::Node>>;
    static void Tick(List& list);

    List running, runningLate;
    Tweens* previous;
    static Tweens* current;
};

}   // namespace engine
