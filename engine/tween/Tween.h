// Tweens: values animated over time, alone or in sequences.
//
//     TweenValue(0.f, 1.f, 0.3f, [group](float alpha) { group->SetAlpha(alpha); })
//         .SetEase(Ease::OutBack).TieTo(group->Object()).Start();
//
//     Sequence().Append(grow).Join(fade).Wait(0.5f).Call(tellTheOthers).SetLoops(2).Start();
//
// The start value shows as soon as a tween starts, also when a delay comes first; in a sequence, as soon as the
// sequence gets there. Callbacks run in the tween step of a frame, never within Start.
#pragma once

#include "engine/scene/Handle.h"
#include "engine/tween/Ease.h"
#include "foundation/Ref.h"

#include <functional>
#include <type_traits>

namespace engine {

struct Curve;
class SceneObject;

enum class Loop { Restart, BackAndForth, Incremental };   // Incremental continues from where the last round ended

// A handle; copies mean the same tween. Its settings are made before it starts. It starts once, or is part of one
// sequence: a second use does nothing.
class Tween {
public:
    Tween();   // an empty handle
    Tween(float seconds, std::function<void(float share)> apply);
    Tween(const Tween&);
    Tween& operator=(const Tween&);
    ~Tween();

    Tween& SetEase(Ease ease);     // the default is OutQuad
    Tween& SetEase(Curve curve);   // in place of the ease, when it has keys
    Tween& SetDelay(float seconds);
    Tween& SetLoops(int count, Loop loop = Loop::Restart);   // 0 and 1 mean once, -1 endless
    Tween& SetUnscaled();                                    // runs on while the game's time stands still
    Tween& SetLate();                                        // moves after the late hooks of a frame
    Tween& TieTo(const SceneObject& object);                 // killed when the object is destroyed
    Tween& OnComplete(std::function<void()> callback);

    Tween& Start();
    void Kill();              // runs no callback
    bool IsRunning() const;   // or part of a sequence that may still run

    friend bool operator==(const Tween&, const Tween&) = default;

protected:
    friend class Sequence;
    friend class Tweens;
    struct Node;
    foundation::Ref<Node> node;
};

class Sequence : public Tween {
public:
    Sequence() : Tween(0, nullptr) {}

    Sequence& Append(const Tween& tween);   // an empty handle adds nothing
    Sequence& Join(const Tween& tween);     // starts with the part that was appended last
    Sequence& Wait(float seconds) { return Append(Tween(seconds, nullptr)); }
    Sequence& Call(std::function<void()> callback);

private:
    double lastStart = 0;
};

// Linear interpolation, exact at both ends.
template <class Value> Value Blend(const Value& from, const Value& to, float share) {
    return from * (1 - share) + to * share;
}

// Tweens a float, a vector or a colour.
template <class Value, class Setter>
Tween TweenValue(Value from, std::type_identity_t<Value> to, float seconds, Setter set) {
    return Tween(seconds, [=](float share) { set(Blend(from, to, share)); });
}

}   // namespace engine

template <> struct foundation::EnumNames<engine::Loop> {
    static constexpr std::pair<std::string_view, engine::Loop> names[] = {{"Restart", engine::Loop::Restart},
                                                                          {"BackAndForth", engine::Loop::BackAndForth},
                                                                          {"Incremental", engine::Loop::Incremental}};
};
