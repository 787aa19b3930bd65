/*
 * Keeps a copy of an animator's bool and float parameters, and converts that copy to and from a
 * packed record. The setters write the copy first and then the animator if there is one, so values
 * can be read back or saved without an animator. Saving goes through In and Save, loading through
 * Out and Load.
 */
#include "Scripts/Components/Presentation/Animator/AnimatorState.h"

#include "Scripts/Components/Presentation/Animator/AnimatorStateComponent.h"
#include "foundation/PackedFields.h"
#include "framework/core/Entity.h"

#include <stdexcept>

namespace Components {

namespace {

// A missing id gives nullopt, which a caller can tell from a stored false or 0.
template <class T> std::optional<T> Find(const ParameterMap<T>& values, std::int32_t id) {
    for (const auto& [key, value] : values)
        if (key == id) return value;
    return std::nullopt;
}

template <class T> void Store(ParameterMap<T>& values, std::int32_t id, T newValue) {
    // Overwriting in place keeps an id's position, on which the packed order depends.
    for (auto& [key, value] : values)
        if (key == id) return void(value = newValue);
    values.emplace_back(id, newValue);
}

template <class T> ParameterMap<ParameterResolver<T>> Records(const ParameterMap<T>& values) {
    ParameterMap<ParameterResolver<T>> records;
    for (const auto& [id, value] : values) records.push_back({id, {value}});
    return records;
}

}   // namespace

template <class T> FieldTable ParameterResolver<T>::Fields() {
    return foundation::RecordOf<&ParameterResolver::Value>();
}
// Fields is defined here and not in the header, so these instantiations are needed for other
// source files to link.
template struct ParameterResolver<bool>;
template struct ParameterResolver<std::int32_t>;
template struct ParameterResolver<float>;

FieldTable AnimatorStateResolver::Fields() {
    using Self = AnimatorStateResolver;
    return foundation::RecordOf<&Self::BoolStates, &Self::IntStates, &Self::FloatStates, &Self::AnimatorID>();
}

AnimatorStateResolver AnimatorStateResolver::In(const AnimatorState& state) {
    // Save doesn't touch IntStates, so entries from an earlier use are removed here.
    IntStates.clear();
    state.Save(*this);
    return *this;
}

void AnimatorStateResolver::Out(AnimatorState& state) const { state.Load(*this); }

void AnimatorStateResolver::Out(Entity& entity) const {
    auto* const component = entity.GetComponent<AnimatorStateComponent>();
    if (!component) throw std::logic_error(entity.NameInLog() + " has no AnimatorStateComponent to load into");
    Out(component->State);
}

void AnimatorState::SetBool(std::int32_t id, bool value) {
    Store(boolParameters, id, value);
    if (animator) animator->SetBool(id, value);
}

void AnimatorState::SetFloat(std::int32_t id, float value, float deltaTime, float damp) {
    Store(floatParameters, id, value);
    // The copy already holds the final value while the animator may still be easing towards it.
    if (animator) animator->SetFloat(id, value, damp, deltaTime);
}

std::optional<bool> AnimatorState::TryGetBool(std::int32_t id) const { return Find(boolParameters, id); }
std::optional<float> AnimatorState::TryGetFloat(std::int32_t id) const { return Find(floatParameters, id); }

void AnimatorState::Save(AnimatorStateResolver& resolver) const {
    resolver.BoolStates = Records(boolParameters);
    resolver.FloatStates = Records(floatParameters);
    resolver.AnimatorID = AnimatorID;
}

void AnimatorState::Load(const AnimatorStateResolver& resolver) {
    // Ids absent from the record keep their values: {5: true, 7: false} loaded with {7: true}
    // becomes {5: true, 7: true}.
    for (const auto& [id, record] : resolver.BoolStates) Store(boolParameters, id, record.Value);
    for (const auto& [id, record] : resolver.FloatStates) Store(floatParameters, id, record.Value);
    AnimatorID = resolver.AnimatorID;
}

}   // namespace Components
