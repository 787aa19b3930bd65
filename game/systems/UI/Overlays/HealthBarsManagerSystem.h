#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "Scripts/Components/UI/HealthBarComponents.h"
#include "Scripts/Components/UI/HealthBarPrefabHolderComponent.h"
#include "framework/core/Filter.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"

#include <cstdint>
#include <set>

namespace Systems {

/// [UI, HealthBar, Global] Gives a bar to each unit that asks for one, keeps it over that unit, and takes it back when
/// the unit dies or stops asking. A bar is redrawn only after its unit was hit.
class HealthBarsManagerSystem final : public SystemOf<HealthBarsManagerSystem, BaseSystem, ILateStart,
                                                      IPriorityLateUpdatable, IReactGlobalCommand<ResetStateCommand>> {
public:
    void InitSystem() override;
    void LateStart() override;
    int Priority() const override { return 5; }
    void PriorityLateUpdateLocal() override;
    void CommandGlobalReact(const ResetStateCommand&) override;

private:
    void AddHPBar(ShowHpBarTagComponent& tag, Entity& unit);
    void UpdateBar(Entity& bar, Entity* unit);
    void ReleaseHealthBar(Entity& bar);
    void ReportMissingPlace(const Entity& unit);

    Required<HealthBarPrefabHolderComponent> pool{this};
    Handle<Camera> camera;
    EntitiesFilter* healthBars = nullptr;
    EntitiesFilter* healthBarsNeeded = nullptr;
    std::set<std::int32_t> reportedContainers;
};

}   // namespace Systems
