#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Combat/CooldownComponents.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/updates/Updates.h"

#include <vector>

namespace Systems {

/// [Abilities, Global] Counts all cooldowns down, removes each tag when its time is over, and announces that to the
/// world and the entity.
class CooldownGlobalSystem final
    : public SystemOf<CooldownGlobalSystem, BaseSystem, ILateUpdatable,
                      IReactGlobalCommand<AddComponentReactGlobalCommand<OnCooldownTagComponent>>,
                      IReactGlobalCommand<RemoveComponentReactGlobalCommand<OnCooldownTagComponent>>,
                      IReactGlobalCommand<LocationLoadFinishedCommand>> {
public:
    void UpdateLateLocal() override;
    void CommandGlobalReact(const AddComponentReactGlobalCommand<OnCooldownTagComponent>& command) override;
    void CommandGlobalReact(const RemoveComponentReactGlobalCommand<OnCooldownTagComponent>& command) override;
    void CommandGlobalReact(const LocationLoadFinishedCommand&) override;   // ends all cooldowns

private:
    std::vector<Ref<OnCooldownTagComponent>> cooldowns, toRemove;
};

}   // namespace Systems
