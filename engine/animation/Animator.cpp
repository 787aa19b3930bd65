/*
 * Steps each layer of an animator controller through its states and plays the clip of each state
 * entered on the skeleton track with the layer's number. Game code sets parameters. Once a frame
 * the open exits are taken, and then `moved` tells listeners. Clip times come from the game clock
 * and not from the skeleton, so the states also change on an object without one.
 */
#include "engine/animation/Animator.h"

#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"

#include <cmath>
#include <utility>

namespace engine {

using foundation::FieldTable;

FieldTable Animator::Fields() { return foundation::TableOf<&Animator::controller>(); }

int Animator::ParameterId(std::string_view name) { return foundation::HashOfName(name); }

void Animator::SetFloat(int parameter, float value, float damping, float seconds) {
    float& now = parameters[parameter].value;
    // The distance to the target shrinks by a factor of e for each `damping` seconds, whatever the
    // frame rate: from 0 towards 10, with both times 0.1, it gives about 6.3.
    now = damping > 0 ? value + (now - value) * std::exp(-seconds / damping) : value;
}

// Clip replacements survive this, so the first states already start with them.
void Animator::Reset() {
    parameters.clear();
    layers.clear();
    if (!controller) return;
    for (const auto& [name, value] : controller->parameters) SetFloat(ParameterId(name), value);
    layers.resize(controller->layers.size());
    for (std::size_t i = 0; i < layers.size(); ++i)
        if (!controller->layers[i].empty()) Enter(i, controller->layers[i].front());
}

void Animator::Enter(std::size_t layer, const AnimatorLayerState& state) {
    const auto own = state.clip ? replaced.find(state.clip->name) : replaced.end();
    const Animation* clip = own == replaced.end() ? state.clip.get() : own->second;
    // Without a clip the length is 0, which counts as ended, so an exit without a parameter opens
    // at the next evaluation.
    layers[layer] = {&state, clip ? clip->length : 0, foundation::Clock::Time()};
    auto* figure = Object().Get<SkeletonAnimation>();
    if (figure && clip) figure->Play(static_cast<int>(layer), *clip, state.loops);
}

void Animator::ReplaceClip(const std::string& name, const Animation& by) {
    // Asking again for the same replacement must not restart a playing state. Only the address is
    // kept, so the clip has to outlive its use here.
    if (std::exchange(replaced[name], &by) == &by) return;
    for (std::size_t i = 0; i < layers.size(); ++i)
        if (const auto* const state = layers[i].state; state && state->clip && state->clip->name == name)
            Enter(i, *state);
}

bool Animator::TryExit(const AnimatorLayerState::Exit& exit, std::size_t layer) {
    if (exit.when.empty()) return NormalisedTime(static_cast<int>(layer)) >= 1;
    Parameter& parameter = parameters[ParameterId(exit.when)];
    const bool isOpen = exit.below ? parameter.value < *exit.below : parameter.value > exit.above;
    // An exit that opens uses up its trigger, so later layers no longer see it.
    if (isOpen && parameter.isTrigger) parameter = {};
    return isOpen;
}

void Animator::Evaluate() {
    for (std::size_t i = 0; i < layers.size(); ++i) {
        if (!layers[i].state) continue;
        const auto& exits = layers[i].state->exits;
        const auto open = std::ranges::find_if(exits, [&](const auto& exit) { return TryExit(exit, i); });
        // Each layer takes at most one exit per call, the first open one in its list. The
        // controller checked on reading that the target exists, so Find needs no null check here.
        if (open != exits.end()) Enter(i, *controller->layers[i].Find(open->to));
    }
}

void Animator::OnFrame() {
    Evaluate();
    moved.Invoke();
}

float Animator::Length(int layer) const {
    const auto index = static_cast<std::size_t>(layer);
    return index < layers.size() ? layers[index].length : 0;
}

float Animator::NormalisedTime(int layer) const {
    const float length = Length(layer);
    if (length <= 0) return 1;
    // It keeps growing while a clip loops: 1.25 seconds into a clip of 0.5 seconds it is 2.5.
    return static_cast<float>(foundation::Clock::Time() - layers[static_cast<std::size_t>(layer)].since) / length;
}

}   // namespace engine
