/*
 * Lets tutorial code find a view's hint animations by identifier and start or stop them. The
 * provider collects them from its actor in Init, so lookups before that find nothing.
 */
#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"

#include <cstdint>

namespace Components {

// A view's hint for the tutorial, such as a hand that taps.
class ITutorialAnimation {
public:
    virtual std::int32_t ID() const = 0;
    virtual void Play() = 0;
    virtual void Stop() = 0;
};

// Empty handles are skipped, so a list may outlive some of its animations.
inline void SetPlaying(const std::vector<Handle<ITutorialAnimation>>& animations, bool isPlaying) {
    for (const auto& animation : animations)
        if (animation) isPlaying ? animation->Play() : animation->Stop();
}

class TutorialPlaceProviderComponent final : public BaseComponent, public IHaveActor {
public:
    void Init() override {
        // Without an actor the list stays empty, and TryGetAnimation then returns null.
        if (Actor) tutorialCursorAnimations = Actor->TryGetComponents<ITutorialAnimation>();
    }

    ITutorialAnimation* TryGetAnimation(std::int32_t id) const {
        // The first match wins if several animations share an identifier.
        for (const auto& animation : tutorialCursorAnimations)
            if (animation && animation->ID() == id) return animation.get();
        return nullptr;
    }

private:
    std::vector<Handle<ITutorialAnimation>> tutorialCursorAnimations;
};

}   // namespace Components
