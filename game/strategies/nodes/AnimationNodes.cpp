// Nodes that play animations and ask for their times.
#include "Scripts/Components/Presentation/Animator/AnimationCheckOutsHolderComponent.h"
#include "Scripts/Components/Presentation/Animator/AnimatorStateComponent.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

namespace {

using Parameter = Setting<AnimatorParameterIdentifier>;
using Event = Setting<AnimationEventIdentifier>;
using Layer = Setting<int, 0>;

const AnimationDoneCheckOutInfo* CheckoutOf(const Entity& entity, Event event) {
    const auto* const holder = entity.GetComponent<AnimationCheckOutsHolderComponent>();
    return holder ? holder->TryGetCheckoutInfo(event->Id) : nullptr;
}

// Reads a value of the animator state that is playing on the layer.
template <float (Animator::*value)(int) const> float ReadCurrentState(Entity& entity, Layer layer) {
    const auto* const animator = entity.GetComponent<AnimatorStateComponent>();
    if (animator) return (Require(animator->Animator.get()).*value)(layer);
    VOSKDebug::LogWarning(entity.ID + " " + entity.GUID.Text() + " doent have animator state component");
    return 0;
}

}   // namespace

// ---- parameters -------------------------------------------------------------------------------------

/// [Strategy, VOSK, Animation] Sets a bool parameter in the entity's AnimatorStateComponent.
struct SetAnimationBoolParametr final
    : StepNode<SetAnimationBoolParametr,
               [](Entity& entity, Parameter parameter, Setting<bool, true> value) {
                   ComponentOf<AnimatorStateComponent>(entity).State.SetBool(parameter->Id, value);
               },
               "AnimatorOwner", "boolWithIdentifier", "Value"> {
    static constexpr std::string_view title = "Set Animation bool";
};

/// [Strategy, VOSK, Animation] Fires a trigger of the running entity's animator.
struct SetAnimationTriggerParametr final
    : StepNode<SetAnimationTriggerParametr,
               [](Entity& self, Parameter parameter) {
                   ComponentOf<AnimatorStateComponent>(self).SetTrigger(parameter->Id);
               },
               "TriggerIdentifier"> {};

/// [Strategy, VOSK, Animation] Sets a float parameter of the entity's animator, without damping.
struct SetAnimationFloatInterDecision final
    : StepNode<SetAnimationFloatInterDecision,
               [](Entity& entity, Parameter parameter, float value) {
                   ComponentOf<AnimatorStateComponent>(entity).State.SetFloat(parameter->Id, value);
               },
               "AnimatorOwner", "AnimParameter", "FloatValue"> {
    static constexpr std::string_view title = "Set Animation Float";
};

// A parameter that was never set reads as 1.
static float ReadFloatParameter(Entity& self, Parameter parameter) {
    const auto* const animator = self.GetComponent<AnimatorStateComponent>();
    return animator ? animator->State.TryGetFloat(parameter->Id).value_or(1) : 1;
}
struct GetFloatAnimParameterValueFrom final
    : ValueNode<GetFloatAnimParameterValueFrom, ReadFloatParameter, "AnimIdentifer"> {
    static constexpr std::string_view title = "Get Float AnimParameter";
};

// ---- times ------------------------------------------------------------------------------------------

static float EventTime(Entity& self, Event event, std::optional<float> speed) {
    const auto* const checkout = CheckoutOf(self, event);
    if (!checkout) throw std::logic_error("we dont have checkout component on " + self.ID);
    return checkout->Timing / (speed.value_or(0) != 0 ? *speed : 1);
}
/// [Strategy, VOSK, Animation] Gives the seconds from the start of a clip to an event, at the playback speed
/// Multiplier.
struct GetAnimationEventTime final : ValueNode<GetAnimationEventTime, EventTime, "AnimationEventID", "Multiplier"> {};

static float NormalisedEventTime(Entity& entity, Event event) {
    if (const auto* const checkout = CheckoutOf(entity, event)) return checkout->TimingNormalized;
    VOSKDebug::LogWarning("we dont have checkout holder on " + std::string(entity.ContainerID()));
    return 0;
}
/// [Strategy, VOSK, Animation] Gives the time of an animation event as a fraction of its clip.
struct GetAnimationCheckoutNormalizedTime final
    : ValueNode<GetAnimationCheckoutNormalizedTime, NormalisedEventTime, "AnimatorOwner", "AnimationEventID"> {};

static float TimeAfterEvent(Entity& self, Event event) {
    if (const auto* const checkout = CheckoutOf(self, event)) return checkout->ClipLenght - checkout->Timing;
    VOSKDebug::LogError(self.ID + " doesnt have AnimationCheckoutHolder");
    return 0;
}
/// [Strategy, VOSK, Animation] Gives the seconds that a clip still plays after an event.
struct GetTimeFromEventToEndOfClip final : ValueNode<GetTimeFromEventToEndOfClip, TimeAfterEvent, "AnimationEventID"> {
};

struct GetCurrentAnimationNormalizedTimeNode final
    : ValueNode<GetCurrentAnimationNormalizedTimeNode, ReadCurrentState<&Animator::NormalisedTime>, "AnimatorOwner",
                "AnimationLayer"> {};
struct GetCurrentAnimationLenghtNode final
    : ValueNode<GetCurrentAnimationLenghtNode, ReadCurrentState<&Animator::Length>, "AnimatorOwner", "AnimationLayer"> {
    static constexpr std::string_view title = "GetCurrentAnimationTimeNode";
};

}   // namespace Strategies
