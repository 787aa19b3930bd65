/*
 * Advances the listed tweens by the frame's time and drops those that have ended or lost their
 * owner.
 */
#include "engine/tween/Tweens.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/TweenNode.h"
#include "foundation/Clock.h"

#include <algorithm>

namespace engine {

Tweens::Tweens() = default;

// KillAll only stops the nodes; removal and Forget belong to a tick, hence one for each list.
Tweens::~Tweens() {
    KillAll();
    Tick();
    TickLate();
}

void Tweens::Tick(List& list) {
    using foundation::Clock;
    list.ForEach([&](const foundation::Ref<Tween::Node>& node) {
        if (!node->hasEnded && !node->IsOrphaned()) {
            const float passed = node->isUnscaled ? Clock::UnscaledDeltaTime() : Clock::DeltaTime();
            const double from = node->time;
            // A fresh node's time is -1. Play excludes the start of its interval, so playing from
            // -1 to 0 still reaches what is due at 0.
            node->time = std::max(from, 0.0) + (node->firstFrame == Clock::Frame() ? 0 : passed);
            node->Play(from, node->time, false);
        }
        // Asked again because Play runs callbacks, which may kill the tween or destroy its owner.
        if (!node->hasEnded && !node->IsOrphaned()) return;
        node->Stop();
        list.RemoveFirst([&](const auto& other) { return other == node; });
        node->Forget();
    });
}

void Tweens::KillAll() {
    for (List* list : {&running, &runningLate})
        list->ForEach([](const foundation::Ref<Tween::Node>& node) { node->Stop(); });
}

}   // namespace engine
