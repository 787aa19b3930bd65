#pragma once

#include "Scripts/Components/Presentation/Animator/AnimationEventBluePrints.h"
#include "engine/scene/Prefab.h"
#include "foundation/Event.h"
#include "framework/engine-binding/actors/IHaveActor.h"

#include <cstdint>
#include <string_view>
#include <vector>

namespace Components {

// Turns the clip events of the skeleton on its object into commands to the actor's entity. An event's name is that of
// one of the listed blueprints, or else of an AnimationEventIdentifier.
class AnimationEventProvider final : public BehaviourOf<AnimationEventProvider>, public IHaveActor {
public:
    static FieldTable Fields();
    void OnCreated() override;

    void SendAnimationEvent(std::int32_t eventId) const;
    void SendStateAnimationEvent(const AnimationStateEventBluePrint& event) const;
    void SendMultiAnimationEvent(const MultiAnimationEventBluePrint& event) const;

private:
    void OnClipEvent(std::string_view name) const;
    template <class Command> void Send(const Command& command) const;

    std::vector<AssetRef<AnimationStateEventBluePrint>> stateEvents;
    std::vector<AssetRef<MultiAnimationEventBluePrint>> multiEvents;
    foundation::Subscription clipEvents;
};

}   // namespace Components
