/*
 * Listens to the clip events of a skeleton and passes them to the actor as commands. A name is
 * looked up among the state events, then among the multi events, and is otherwise hashed into a
 * plain event id. All three kinds end in Send, which finds the actor; a multi event gets there by
 * way of the other two senders. The public senders can also be called directly, without a
 * skeleton.
 */
#include "Scripts/Components/Presentation/Views/Animator/AnimationEventProvider.h"

#include "Scripts/Commands/Animation.h"
#include "engine/animation/SkeletonAnimation.h"
#include "foundation/Fields.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Components {

FieldTable AnimationEventProvider::Fields() {
    return foundation::TableOf<&AnimationEventProvider::stateEvents, &AnimationEventProvider::multiEvents>();
}

void AnimationEventProvider::OnCreated() {
    // The callback captures `this`, so the subscription is kept in a member and must not outlive
    // this object.
    if (auto* const skeleton = Object().Get<SkeletonAnimation>())
        clipEvents = skeleton->events.Subscribe([this](const AnimationEvent& event) { OnClipEvent(event.name); });
}

void AnimationEventProvider::OnClipEvent(std::string_view name) const {
    // The first match returns, so a name in both lists is sent as a state event and the multi
    // event is not reached.
    for (const auto& event : stateEvents)
        if (event->Name() == name) return SendStateAnimationEvent(*event);
    for (const auto& event : multiEvents)
        if (event->Name() == name) return SendMultiAnimationEvent(*event);
    // An unlisted name isn't checked against anything: its hash goes out as the event id.
    SendAnimationEvent(foundation::HashOfName(name));
}

// Only pooled and attached views are handed their actor; the others find it above themselves.
template <class Command> void AnimationEventProvider::Send(const Command& command) const {
    // Without an actor in either place the command is dropped.
    if (const Runhost::Actor* const actor = Actor ? Actor.get() : Object().GetAbove<Runhost::Actor>())
        actor->Command(command);
}

void AnimationEventProvider::SendAnimationEvent(std::int32_t eventId) const {
    Send(Commands::AnimationEventCommand{eventId});
}

void AnimationEventProvider::SendStateAnimationEvent(const AnimationStateEventBluePrint& event) const {
    Send(Commands::EventStateAnimationCommand{event.AnimationEvent, event.AnimatorStateIdentifier});
}

void AnimationEventProvider::SendMultiAnimationEvent(const MultiAnimationEventBluePrint& event) const {
    // The plain events go out first, then the state events, each as a command of its own in list
    // order.
    for (const AnimationEventIdentifier& id : event.AnimationEvents) SendAnimationEvent(id);
    for (const auto& stateEvent : event.AnimationStateEvents) SendStateAnimationEvent(*stateEvent);
}

}   // namespace Components
