#pragma once

#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "game/systems/Economy/Rewards/IconFlight.h"

namespace Systems {

/// [DrawRule, Resources] Flies an icon for each unit of a reward from one entity on the field to another. The game
/// does not wait for these icons, and a reset does not drop them.
class DrawResourceByPrefabFromEntityToEntitySystem final
    : public SystemOf<DrawResourceByPrefabFromEntityToEntitySystem, BaseSystem, IUpdatable,
                      IReactCommand<DrawGlobalResourceRewardCommand>> {
public:
    void CommandReact(const DrawGlobalResourceRewardCommand& command) override;
    void UpdateLocal() override;

private:
    Required<ViewReferenceGameObjectComponent> iconView{this};
    Required<DrawMoveConfigComponent> path{this};
    std::vector<MoveResourceContext> resources, removeQueue;
};

}   // namespace Systems
