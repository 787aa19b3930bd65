#pragma once

#include "Scripts/Commands/Overlays.h"
#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "Scripts/Components/Presentation/Effects/DamageVisualizationHolderComponent.h"
#include "Scripts/Components/UI/DamageNumberComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"

#include <vector>

namespace Systems {

/// [UI, Damage, Global] Puts a pooled number on the screen for each ShowDamageCommand, and animates it until it has
/// faded.
class ShowDamageGlobalSystem final : public SystemOf<ShowDamageGlobalSystem, BaseSystem, ILateStart, ILateUpdatable,
                                                     IReactGlobalCommand<ShowDamageCommand>> {
public:
    void LateStart() override;
    void UpdateLateLocal() override;
    void CommandGlobalReact(const ShowDamageCommand& command) override;

private:
    Required<DamagePrefabProviderComponent> pool{this};
    Required<DamageVisualizationHolderComponent> colours{this};
    Handle<Camera> camera;
    Handle<SceneObject> damageCanvas;
    std::vector<Handle<DamageUIMonoComponent>> shownNumbers;
};

}   // namespace Systems
