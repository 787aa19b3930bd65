#pragma once

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Abilities/AbilitiesByTypeHolderComponent.h"
#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/Enemies/Views/RightBorderPointMonoComponent.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/components/ViewComponents.h"

namespace Systems {

/// [Fortress, Abilities] Loads a fortress's abilities and executes them by type. Its passive skill acts on the tower
/// from the moment that the whole fortress is in view until the fortress falls.
class FortressAbilitySystem final
    : public SystemOf<FortressAbilitySystem, BaseSystem, IUpdatable, IAfterEntityInit, IInitAfterView,
                      IReactCommand<AddComponentReactLocalCommand<IsDeadTagComponent>>,
                      IReactCommand<AddComponentReactLocalCommand<ViewReadyTagComponent>>,
                      IReactCommand<ExecuteAbilityByTypeCommand>> {
public:
    void InitSystem() override { abilities->LoadAbilities(); }
    void AfterEntityInit() override;
    void InitAfterView() override;
    void Reset() override;
    void Dispose() override { Reset(); }
    void UpdateLocal() override;
    void CommandReact(const AddComponentReactLocalCommand<IsDeadTagComponent>&) override { ClearPassiveOnTower(); }
    void CommandReact(const AddComponentReactLocalCommand<ViewReadyTagComponent>&) override {
        abilities->MarkViewReady();
    }
    void CommandReact(const ExecuteAbilityByTypeCommand& command) override;

private:
    void ApplyPassiveOnTower() { SwitchPassive(true); }
    void ClearPassiveOnTower() { SwitchPassive(false); }
    void SwitchPassive(bool enable);

    Required<AbilitiesByTypeHolderComponent> abilities{this};
    Required<RightBorderPointProviderComponent> rightBorder{this};
    Single<GameStateComponent> gameState{this};
    Single<FieldInfoComponent> field{this};
    Single<MainCameraComponent> camera{this};
    bool passiveEnabled = false;
    float xTarget = 0;   // the camera's x at which the right border point comes into view
};

}   // namespace Systems
