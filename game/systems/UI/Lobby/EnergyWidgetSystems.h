// The two numbers on the lobby's energy button.
#pragma once

#include "Scripts/Commands/Economy.h"
#include "Scripts/Components/UI/CounterWidgetComponents.h"
#include "game/systems/UI/Lobby/BaseLobbyWidgetSystem.h"

namespace Systems {

/// [UI, Resources] Shows the energy that a second of battle brings.
class EnergyRegenerationWidgetSystem final : public SystemOf<EnergyRegenerationWidgetSystem, BaseLobbyWidgetSystem,
                                                             IReactGlobalCommand<RedrawGenerationEnergyUICommand>> {
public:
    void InitSystem() override { Draw(); }
    void CommandGlobalReact(const RedrawGenerationEnergyUICommand&) override { Draw(); }

private:
    void Draw() const;

    Required<CounterUITagComponent> tag{this};
    Required<TextPostfixComponent> unit{this};
};

/// [UI, Resources, Upgrade] Shows the price of the next energy level.
class EnergyRegenerationUpgradeWidgetSystem final
    : public SystemOf<EnergyRegenerationUpgradeWidgetSystem, BaseLobbyWidgetSystem,
                      IReactGlobalCommand<RedrawGenerationEnergyUICommand>> {
public:
    void InitSystem() override { Draw(); }
    void CommandGlobalReact(const RedrawGenerationEnergyUICommand&) override { Draw(); }

private:
    void Draw() const;
};

}   // namespace Systems
