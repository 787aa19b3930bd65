/*
 * Builds a single tween out of nested scenario data and runs it. Play puts all scenarios of an
 * action one after the other, and GetTween turns each step into animations, a particle call or
 * another scenario. The last of these goes through GetScenarioTween and back into GetTween, with a
 * depth that ends the recursion if a scenario contains itself. Started tweens stay in activeTweens
 * until Stop kills them or a later Play finds them finished.
 */
#include "Scripts/Components/Presentation/Views/Motion/TweenSequencer.h"

#include "foundation/Fields.h"
#include "foundation/Log.h"

#include <algorithm>
#include <system_error>

// The texts by which data names these values, so a changed text no longer fits data that uses the
// old one.
template <> struct foundation::EnumNames<Components::JoinOrAppend> {
    using enum Components::JoinOrAppend;
    static constexpr std::pair<std::string_view, Components::JoinOrAppend> names[] = {
        {"Join", Join}, {"Append", Append}, {"Interval", Interval}};
};
template <> struct foundation::EnumNames<Components::TypeStep> {
    using enum Components::TypeStep;
    static constexpr std::pair<std::string_view, Components::TypeStep> names[] = {
        {"Animations", Animations}, {"Step", Step}, {"Particles", Particles}};
};

namespace Components {

FieldTable AnimationStep::Fields() {
    return foundation::TableOf<&AnimationStep::SequenceType, &AnimationStep::Animation,
                               foundation::AtLeast<&AnimationStep::Interval, 0>>();
}

FieldTable ScenarioStep::Fields() {
    return foundation::TableOf<&ScenarioStep::JoinOrAppend, &ScenarioStep::ScenarioType, &ScenarioStep::Animations,
                               &ScenarioStep::AnimationScenario, &ScenarioStep::ParticleSystem>();
}

FieldTable SequenceScenario::Fields() {
    return foundation::TableOf<&SequenceScenario::ActionIdentifier, &SequenceScenario::Animations>();
}

FieldTable TweenSequencer::Fields() { return foundation::TableOf<&TweenSequencer::SequenceScenario>(); }

namespace {

// Interval adds nothing here: a pause has no part to add, and GetTween handles it with Wait before
// it gets this far.
void Add(Sequence& sequence, JoinOrAppend how, const Tween& part) {
    if (how == JoinOrAppend::Append) sequence.Append(part);
    if (how == JoinOrAppend::Join) sequence.Join(part);
}

void ThrowIfCancelled(const std::stop_token& cancellation) {
    if (cancellation.stop_requested())
        throw std::system_error(std::make_error_code(std::errc::operation_canceled), "TweenSequencer");
}

}   // namespace

// An action without scenarios still gives a started, empty sequence, and played is raised for it
// as well.
Tween TweenSequencer::Play(std::int32_t action, std::function<void()> onComplete) {
    Sequence sequence;
    for (const Components::SequenceScenario& scenario : SequenceScenario)
        if (scenario.ActionIdentifier == action) sequence.Append(GetTween(scenario, 0));
    sequence.SetLate().TieTo(Object()).OnComplete(std::move(onComplete)).Start();
    // Drops finished tweens so that the list doesn't grow with every call. The new one is added
    // afterwards and isn't tested here.
    std::erase_if(activeTweens, [](const Tween& tween) { return !tween.IsRunning(); });
    activeTweens.push_back(sequence);
    // Raised once the tween is in activeTweens, so a handler that calls Stop reaches this one too.
    played.Invoke(action);
    return sequence;
}

// The token is taken by value because the coroutine reads it again after the wait, when the
// caller's own may be gone.
foundation::Task<> TweenSequencer::PlayAsync(std::int32_t action, std::stop_token cancellation) {
    ThrowIfCancelled(cancellation);
    const Tween tween = Play(action);
    co_await foundation::Until([tween] { return !tween.IsRunning(); });
    ThrowIfCancelled(cancellation);
}

void TweenSequencer::Stop() {
    // The list is emptied before the first Kill, so code that a Kill sets off can change
    // activeTweens without disturbing this loop.
    for (Tween& tween : std::exchange(activeTweens, {})) tween.Kill();
}

Tween TweenSequencer::GetTween(const Components::SequenceScenario& scenario, int depth) const {
    Sequence sequence;
    for (const ScenarioStep& step : scenario.Animations) Add(sequence, step.JoinOrAppend, GetTween(step, depth));
    return sequence;
}

Tween TweenSequencer::GetTween(const ScenarioStep& step, int depth) const {
    // Only a step into another scenario raises the depth; the steps within one scenario share
    // theirs.
    if (step.ScenarioType == TypeStep::Step) return GetScenarioTween(step.AnimationScenario, depth + 1);
    Sequence sequence;
    if (step.ScenarioType == TypeStep::Particles)
        return sequence.Call([particles = step.ParticleSystem] {
            // Tested when the sequence gets here, not when it is built, as the link may have lost
            // its target by then.
            if (particles) particles->Play();
        });
    for (const AnimationStep& animation : step.Animations) {
        // A pause ignores Animation, and an entry of another type without an animation is skipped.
        if (animation.SequenceType == JoinOrAppend::Interval)
            sequence.Wait(animation.Interval);
        else if (animation.Animation)
            Add(sequence, animation.SequenceType, animation.Animation->Get());
    }
    return sequence;
}

Tween TweenSequencer::GetScenarioTween(std::int32_t action, int depth) const {
    const auto found =
        std::ranges::find(SequenceScenario, action, [](const auto& scenario) { return scenario.ActionIdentifier.Id; });
    if (found == SequenceScenario.end()) return {};
    // A chain without repeats visits each scenario once at most, so a depth above their number
    // proves a loop. With 2 scenarios, depth 2 still passes and depth 3 is reported. Only the
    // innermost part is then left empty; the outer ones are still built.
    if (depth <= static_cast<int>(SequenceScenario.size())) return GetTween(*found, depth);
    foundation::Log::Error("a tween scenario is part of itself", Object().NameInLog());
    return {};
}

}   // namespace Components
