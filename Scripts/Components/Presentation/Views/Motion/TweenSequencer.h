// Plays what designers have put together from the tweens of a view, by name:
//
//     {"type": "TweenSequencer", "values": {"SequenceScenario": [
//         {"ActionIdentifier": "Appearance", "Animations": [
//             {"Animations": [{"Animation": "Body/Grow"}, {"SequenceType": "Join", "Animation": "Body/Turn"}]},
//             {"JoinOrAppend": "Join", "ScenarioType": "Particles", "ParticleSystem": "Dust"}]}]}}
//
// All scenarios of one name play one after the other.
#pragma once

#include "engine/render/ParticleRenderer.h"
#include "engine/scene/Prefab.h"
#include "engine/tween/TweenAnimation.h"
#include "foundation/Event.h"
#include "foundation/Task.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <functional>
#include <stop_token>
#include <vector>

namespace Components {

enum class JoinOrAppend { Join, Append, Interval };
enum class TypeStep { Animations, Step, Particles };

struct AnimationStep {
    static FieldTable Fields();
    JoinOrAppend SequenceType = JoinOrAppend::Append;
    Link<TweenAnimation> Animation;
    float Interval = 0;   // the length of a pause, in seconds
};

struct ScenarioStep {
    static FieldTable Fields();
    Components::JoinOrAppend JoinOrAppend = Components::JoinOrAppend::Append;
    TypeStep ScenarioType = TypeStep::Animations;
    std::vector<AnimationStep> Animations;
    ActionIdentifier AnimationScenario;   // another scenario as a part of this one
    Link<ParticleRenderer> ParticleSystem;
};

struct SequenceScenario {
    static FieldTable Fields();
    Runhost::ActionIdentifier ActionIdentifier;
    std::vector<ScenarioStep> Animations;
};

class TweenSequencer final : public BehaviourOf<TweenSequencer> {
public:
    static FieldTable Fields();
    Tween Play(std::int32_t action, std::function<void()> onComplete = {});
    // Throws a std::system_error of std::errc::operation_canceled if a stop is requested: before it starts, without
    // playing anything; otherwise when the scenario has ended, which the request does not cut short.
    foundation::Task<> PlayAsync(std::int32_t action, std::stop_token cancellation = {});
    void Stop();   // no completion callback is called
    // The first scenario of that name, to start or to build into a sequence; an empty tween if there is none.
    Tween GetScenarioTween(std::int32_t action) const { return GetScenarioTween(action, 0); }

    foundation::Event<std::int32_t> played;   // with the ActionIdentifier, as its scenarios start

private:
    Tween GetTween(const Components::SequenceScenario& scenario, int depth) const;
    Tween GetTween(const ScenarioStep& step, int depth) const;
    Tween GetScenarioTween(std::int32_t action, int depth) const;

    std::vector<Components::SequenceScenario> SequenceScenario;
    std::vector<Tween> activeTweens;
};

/// [Provider, Animation] Gives systems the TweenSequencer of the entity's view.
class TweenSequencerProviderComponent final : public BaseProviderComponent<TweenSequencer> {};

}   // namespace Components
