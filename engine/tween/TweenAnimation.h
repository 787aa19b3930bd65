// A tween of its own object, set up in data. The tween is created on demand, and reused while it runs.
#pragma once

#include "engine/scene/Behaviour.h"
#include "engine/tween/Curve.h"
#include "engine/tween/Tween.h"

#include <glm/vec3.hpp>

namespace engine {

class TweenAnimation final : public BehaviourOf<TweenAnimation> {
public:
    enum class Target { Position, Rotation, Scale };   // all local

    Tween Get();   // not started

    static foundation::FieldTable Fields();

private:
    Target target = Target::Scale;
    glm::vec3 from{0}, to{0};
    float duration = 0, delay = 0;
    Ease ease = Ease::OutQuad;
    Curve curve;   // in place of the ease, when it has keys
    int loops = 1;
    Loop loop = Loop::Restart;

    Tween tween;
};

}   // namespace engine

template <> struct foundation::EnumNames<engine::TweenAnimation::Target> {
    static constexpr std::pair<std::string_view, engine::TweenAnimation::Target> names[] = {
        {"Position", engine::TweenAnimation::Target::Position},
        {"Rotation", engine::TweenAnimation::Target::Rotation},
        {"Scale", engine::TweenAnimation::Target::Scale}};
};
