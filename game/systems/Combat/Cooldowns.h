// Cooldowns: an entity is on cooldown for as long as it holds an OnCooldownTagComponent.
//
// StartCooldown begins one, or begins the running one anew. CooldownGlobalSystem counts them all down and takes the tag
// off. The world and the entity hear of that by RemoveComponentReact…Command<OnCooldownTagComponent>. Whoever takes
// the tag off himself says so to the world with RemoveComponentReactGlobal.
#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Combat/CooldownComponents.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/updates/Updates.h"

#include <vector>

namespace Systems {

void StartCooldown(Entity& entity, float seconds);

class CooldownGlobalSystem final
    : public SystemOf<CooldownGlobalSystem, BaseSystem, ILateUpdatable,
                      IReactGlobalCommand<AddComponentReactGlobalCommand<OnCooldownTagComponent>>,
                      IReactGlobalCommand<RemoveComponentReactGlobalCommand<OnCooldownTagComponent>>,
                      IReactGlobalCommand<LocationLoadFinishedCommand>> {
public:
    void UpdateLateLocal() override;
    void CommandGlobalReact(const AddComponentReactGlobalCommand<OnCooldownTagComponent>& command) override;
    void CommandGlobalReact(const RemoveComponentReactGlobalCommand<OnCooldownTagComponent>& command) override;
    void CommandGlobalReact(const LocationLoadFinishedCommand&) override;   // ends all of them

private:
    std::vector<Ref<OnCooldownTagComponent>> cooldowns, toRemove;
};

}   // namespace Systems
