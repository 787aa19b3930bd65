#pragma once

#include "Scripts/Commands/Input.h"
#include "Scripts/Components/Input/TouchComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/serialization/INotCore.h"

namespace Systems {

/// [Weapon, Input] Lets the player aim the hero's weapon by holding a finger on the field. Its strategy then fires at
/// the finger.
class ManualAimSystem final : public SystemOf<ManualAimSystem, BaseSystem, IReactCommand<InputStartedCommand>,
                                              IReactCommand<InputCommand>, IReactCommand<InputEndedCommand>, INotCore> {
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
