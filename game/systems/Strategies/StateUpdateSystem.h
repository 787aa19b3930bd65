#pragma once

#include "framework/core/Filter.h"
#include "framework/core/updates/Updates.h"

namespace Components {
class StateContextComponent;
}

namespace Systems {

/// [AI, Strategy, State] Runs the update chain of each entity's current state every frame. Every world has one.
class StateUpdateSystem final : public SystemOf<StateUpdateSystem, BaseSystem, IUpdatable> {
public:
    void InitSystem() override;
    void UpdateLocal() override;

private:
    void Update(Entity& entity, StateContextComponent& context);
    EntitiesFilter* statesEntities = nullptr;
};

}   // namespace Systems
