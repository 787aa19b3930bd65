// A finger that is held on the field for a moment aims the weapon. Its strategy then fires where the finger is.
#pragma once

#include "Scripts/Commands/Input.h"
#include "Scripts/Commands/Weapons.h"
#include "Scripts/Components/Input/PlayerTouchPositionComponent.h"
#include "Scripts/Components/Weapons/WeaponPoints.h"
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

// Shows where the weapon is aimed at, when its strategy says so.
class ManualAimVisualSystem final : public SystemOf<ManualAimVisualSystem, BaseSystem, IHaveActor, IInitAfterView,
                                                    IReactGlobalCommand<SetManualAimVisualCommand>> {
public:
    void InitSystem() override { InitAfterView(); }
    void InitAfterView() override;
    void Reset() override { marker = {}; }
    void CommandGlobalReact(const SetManualAimVisualCommand& command) override;

private:
    Handle<ManualAimMonoComponent> marker;
};

}   // namespace Systems
