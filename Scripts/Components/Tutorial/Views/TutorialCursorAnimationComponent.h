#pragma once

#include "Scripts/Components/Tutorial/TutorialPlaceProviderComponent.h"
#include "Scripts/Components/UI/TweenParams.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/containers/Identifiers.h"

namespace Components {

// Shows a cursor and makes it pulse.
class TutorialCursorAnimationComponent final : public BehaviourOf<TutorialCursorAnimationComponent>,
                                               public ITutorialAnimation {
public:
    static FieldTable Fields();

    std::int32_t ID() const override { return identifier; }
    void Play() override;   // restarts a pulse that is running
    void Stop() override;

private:
    TutorialIdentifier identifier;
    foundation::Needed<Link<SceneObject>> cursorTransform;
    ::Tweens::ScaleParams scaleParams;
    ::Tweens::TweenLoopParams loopParams;
    float delayBetweenLoops = 0;   // seconds
    bool testButtons = false;      // for designers; the game ignores it
    Tween sequence;
};

}   // namespace Components
