#pragma once

#include "Scripts/Commands/Overlays.h"
#include "Scripts/Components/UI/Views/Overlays/HPBarMonoComponent.h"
#include "framework/core/System.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Systems {

/// [UI, HealthBar] Draws one bar as HealthBarsManagerSystem tells it to: its fill, its number and its orientation.
class HealthBarDrawSystem final
    : public SystemOf<HealthBarDrawSystem, BaseSystem, IHaveActor, IReactCommand<RedrawBarCommand<float>>,
                      IReactCommand<SetHPBarOrientationCommand>> {
public:
    void InitSystem() override { view = Actor->TryGetComponent<HPBarMonoComponent>(); }
    void CommandReact(const RedrawBarCommand<float>& command) override;
    void CommandReact(const SetHPBarOrientationCommand& command) override;

private:
    Handle<HPBarMonoComponent> view;
};

}   // namespace Systems
