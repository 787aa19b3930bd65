#pragma once

#include "Scripts/Components/UI/CounterWidgetComponents.h"
#include "Scripts/Components/UI/Views/Access/UIAccessMonoComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/counters/CounterCommands.h"
#include "framework/core/updates/Updates.h"

namespace Systems {

/// [UI, Visual] Pulses a widget's icon when the widget appears, and each time that its amount grows.
class DrawIconScaleSystem final
    : public SystemOf<DrawIconScaleSystem, BaseSystem, IUpdatable, IReactCommand<DiffCounterCommand<int>>> {
public:
    void UpdateLocal() override;
    void CommandReact(const DiffCounterCommand<int>& command) override;

private:
    void ScaleIcon() const;

    Required<UIAccessProviderComponent> view{this};
    Required<ScaleConfigComponent> pulse{this};
    float currentTime = 0;
};

}   // namespace Systems
