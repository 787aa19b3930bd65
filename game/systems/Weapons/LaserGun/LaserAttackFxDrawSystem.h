/*
 * Two commands place and show the line, and the update animates it between them. Both commands
 * write the current style id, which selects the settings for the width.
 */
#pragma once

#include "Scripts/Commands/Weapons.h"
#include "Scripts/Components/Weapons/LaserComponents.h"
#include "Scripts/Components/Weapons/Views/LaserLineMonoComponent.h"
#include "foundation/NotNull.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/serialization/INotCore.h"
#include "framework/core/updates/Updates.h"

namespace Systems {

/// [Weapon, FX] Draws one beam and pulses its width.
class LaserAttackFxDrawSystem final
    : public SystemOf<LaserAttackFxDrawSystem, BaseSystem, IUpdatable, IReactCommand<RedrawLineCommand>,
                      IReactCommand<ShowLineFxCommand>, INotCore> {
public:
    void UpdateLocal() override;
    void CommandReact(const RedrawLineCommand& command) override;
    void CommandReact(const ShowLineFxCommand& command) override;

private:
    // Fetched from the provider on each call instead of being kept. The view must be there before
    // a command arrives.
    LaserLineMonoComponent& Line() const { return *foundation::NotNull(line->Get()); }
    const LaserVisualSettings& Settings() const { return animationSettings->GetSettings(currentVisualStyleId); }

    Required<LaserAnimationSettingsComponent> animationSettings{this};
    Required<LaserLineMonoComponentProviderComponent> line{this};
    // isGrowing tells which limit the width is heading for, and starts as true each time the line
    // is shown.
    bool isShow = false, isGrowing = false;
    // Time spent in the current half of the pulse; it restarts at 0 when the direction turns.
    float currentPulseTime = 0;
    std::int32_t currentVisualStyleId = 0;
};

}   // namespace Systems
