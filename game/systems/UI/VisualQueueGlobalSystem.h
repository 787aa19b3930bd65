#pragma once

#include "Scripts/Components/UI/VisualQueueComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/GenericCommands.h"

namespace Systems {

/// [Visual, VisualQueue] Queues each visual lock that is added, and closes the gap when one is removed.
class VisualQueueGlobalSystem final
    : public SystemOf<VisualQueueGlobalSystem, BaseSystem,
                      IReactGlobalCommand<AddComponentReactGlobalCommand<VisualQueueLockComponent>>,
                      IReactGlobalCommand<RemoveComponentReactGlobalCommand<VisualQueueLockComponent>>> {
public:
    static constexpr std::string_view Features[] = {"VisualQueue"};

    void CommandGlobalReact(const AddComponentReactGlobalCommand<VisualQueueLockComponent>& command) override;
    void CommandGlobalReact(const RemoveComponentReactGlobalCommand<VisualQueueLockComponent>& command) override;

private:
    Required<VisualQueueGlobalHolderComponent> holder{this};
};

}   // namespace Systems
