/*
 * Finds the animator of an entity's view and mirrors the parameters sent to it. State's setters
 * write the mirror first and then pass the value to the animator if there is one, so values can be
 * set and read back while no view is bound. InitAfterView binds the animator and Reset drops it,
 * but the mirrored values outlast both. The resolver copies the mirror to and from a packed record
 * without touching the animator.
 */
#include "Scripts/Components/Presentation/AnimatorStateComponent.h"

#include "foundation/Log.h"
#include "foundation/PackedFields.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/components/ViewComponents.h"

namespace Components {

using foundation::ByResolver;
using foundation::Keyed;
using foundation::Runtime;

namespace {

// A linear search. An id that was never set gives nullopt, which callers can tell apart from a
// stored false or 0.
template <class T> std::optional<T> Find(const AnimatorValues<T>& values, std::int32_t id) {
    const auto found = std::ranges::find(values, id, &std::pair<std::int32_t, T>::first);
    return found == values.end() ? std::nullopt : std::optional(found->second);
}

// Keeps one pair per id: setting 7 to true and then to false leaves the single pair (7, false) at
// its first position.
template <class T> void Store(AnimatorValues<T>& values, std::int32_t id, T value) {
    const auto found = std::ranges::find(values, id, &std::pair<std::int32_t, T>::first);
    if (found == values.end())
        values.emplace_back(id, value);
    else
        found->second = value;
}

}   // namespace

void AnimatorState::SetBool(std::int32_t id, bool value) {
    Store(boolParameters, id, value);
    if (animator) animator->SetBool(id, value);
}

void AnimatorState::SetFloat(std::int32_t id, float value, float deltaTime, float damp) {
    Store(floatParameters, id, value);
    // The mirror already holds the target value, while the animator may still be easing towards
    // it. Note that damp goes before deltaTime here, the reverse of this method's own parameters.
    if (animator) animator->SetFloat(id, value, damp, deltaTime);
}

std::optional<bool> AnimatorState::TryGetBool(std::int32_t id) const { return Find(boolParameters, id); }
std::optional<float> AnimatorState::TryGetFloat(std::int32_t id) const { return Find(floatParameters, id); }

template <class T> FieldTable AnimatorStateResolver::ParameterResolver<T>::Fields() {
    return foundation::RecordOf<&ParameterResolver::Value>();
}

FieldTable AnimatorStateResolver::Fields() {
    using Self = AnimatorStateResolver;
    return foundation::RecordOf<&Self::BoolStates, &Self::IntStates, &Self::FloatStates, &Self::AnimatorID>();
}

// Assigning a fresh record first empties the lists, so a resolver that is used again doesn't pile
// up old rows.
AnimatorStateResolver AnimatorStateResolver::In(const AnimatorState& state) {
    *this = {.AnimatorID = state.AnimatorID};
    for (const auto& [id, value] : state.boolParameters) BoolStates.push_back({id, {value}});
    for (const auto& [id, value] : state.floatParameters) FloatStates.push_back({id, {value}});
    return *this;
}

// Ids missing from the record keep their mirrored values: {1: true, 2: false} merged with {2:
// true} gives {1: true, 2: true}.
void AnimatorStateResolver::Out(AnimatorState& state) const {
    for (const auto& [id, parameter] : BoolStates) Store(state.boolParameters, id, parameter.Value);
    for (const auto& [id, parameter] : FloatStates) Store(state.floatParameters, id, parameter.Value);
    state.AnimatorID = AnimatorID;
}

FieldTable AnimatorStateComponent::Fields() {
    return foundation::TableOf<Keyed<ByResolver<Runtime<&AnimatorStateComponent::State>, AnimatorStateResolver>, 0>>();
}

void AnimatorStateComponent::Init() {
    if (!Owner->ContainsMask<ViewDependencyTagComponent>()) ViewProviderComponent::Init();
}

void AnimatorStateComponent::InitAfterView() {
    const auto* const ready = Owner->GetComponent<ViewReadyTagComponent>();
    // The view named by the ready tag takes precedence; the entity's own actor is the fallback.
    if (ready && ready->View)
        Animator = ready->View->GetBelow<engine::Animator>(Search::ActiveOnly);
    else
        Animator = Actor ? Actor->TryGetComponent<engine::Animator>(true) : nullptr;
    // Returning here keeps the calls below from going through a null handle.
    if (!Animator)
        return foundation::Log::Error("we have problems with animator on " + Owner->ID +
                                      "  with container = " + std::string(Owner->ContainerID()));
    State.SetAnimator(Animator);
    Animator->SetEnabled(true);
    Animator->Reset();
    Animator->Evaluate();
}

void AnimatorStateComponent::Reset() {
    Animator = {};
    State.SetAnimator({});
}

// Triggers aren't mirrored, so one sent while no animator is bound is dropped.
void AnimatorStateComponent::SetTrigger(std::int32_t id) {
    if (Animator) Animator->SetTrigger(id);
}

}   // namespace Components
