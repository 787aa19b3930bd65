#pragma once

#include "engine/tween/Curve.h"
#include "engine/tween/Tween.h"

#include <cstdint>
#include <vector>

namespace engine {

// A value tween, a pause (without `apply`) or a sequence (with parts). Times count from its start, delay included;
// the time is negative until it begins.
struct Tween::Node final : foundation::Counted {
    struct Part {
        foundation::Ref<Node> node;
        double start;
    };
    ~Node() override { Stop(); }

    double Rounds() const;
    double RoundAt(double time) const;
    double End() const { return delay + length * Rounds(); }
    float ShareAt(double time) const;

    // Plays from one time to another, backwards too. Callbacks fire for the times that the interval
    // reaches, its start excluded.
    void Play(double from, double to, bool isSilent);
    void PlayRounds(double from, double to, bool isSilent);
    void PlayParts(double from, double to, bool isSilent);
    void CarryOn(double rounds);
    template <class Function, class... Values> void Call(const Function& function, Values... values) const;

    bool IsOrphaned() const { return isTied && !owner; }
    void Stop();
    void Forget();

    std::function<void(float)> apply;
    std::function<void()> onComplete;
    std::vector<Part> parts;
    double length = 0, delay = 0;   // length of one round
    int loops = 1;
    Loop loop = Loop::Restart;
    Ease ease = Ease::OutQuad;
    Curve curve;          // in place of the ease, when it has keys
    double carried = 0;   // share gained in earlier rounds of an incremental sequence

    Handle<const SceneObject> owner;
    bool isTied = false;
    bool isUnscaled = false, isLate = false;
    bool isTaken = false;   // has started, or is part of a sequence
    bool isPart = false;
    bool hasEnded = false;
    std::int64_t firstFrame = 0;
    double time = before;

    static constexpr double before = -1;
};

}   // namespace engine
