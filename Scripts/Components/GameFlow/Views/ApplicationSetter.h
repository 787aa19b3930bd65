#pragma once

#include "engine/scene/Behaviour.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// Sets the frame rate, keeps the screen awake, and turns changes of focus and pause into commands.
class ApplicationSetter final : public BehaviourOf<ApplicationSetter> {
public:
    void OnStart() override;
    void OnApplicationFocus(bool hasFocus) override;
    void OnApplicationPause(bool isPaused) override;
};

}   // namespace Components
