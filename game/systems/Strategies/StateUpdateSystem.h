// Runs the states that entities are in, each frame. Every world has both of these.
#pragma once

#include "framework/core/Filter.h"
#include "framework/core/updates/Updates.h"

namespace Components {
class StateContextComponent;
}

namespace Systems {

class StateUpdateSystem final : public SystemOf<StateUpdateSystem, BaseSystem, IUpdatable> {
public:
    void InitSystem() override;
    void UpdateLocal() override;

private:
    void Update(Entity& entity, StateContextComponent& context);
    EntitiesFilter* statesEntities = nullptr;
};

}   // namespace Systems
