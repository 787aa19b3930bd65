// A finger that is held on the field for a moment aims the weapon. Its strategy then fires where the finger is.
#pragma once

#include "Scripts/Commands/Input.h"
#include "Scripts/Components/Input/TouchComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

class ManualAimSystem final : public SystemOf<ManualAimSystem, BaseSystem, IReactCommand<InputStartedCommand>,
                                              IReactCommand<InputCommand>, IReactCommand<InputEndedCommand>> {
public:
    void CommandReact(const InputStartedCommand& command) override;
    void CommandReact(const InputCommand& command) override;
    void CommandReact(const InputEndedCommand& command) override;

private:
    Single<PlayerTouchPositionComponent> touch{this};
    bool isAiming = false;
    float currentPressTime = 0;   // seconds
};

}   // namespace Systems
