// Takes components off their entities, and puts others on, when the frame is over.
#pragma once

#include "framework/core/Entity.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"

#include <vector>

namespace Commands {

struct RemoveVoskComponentWorldCommand {
    Ref<BaseComponent> Component;
};

struct AddVoskComponentWorldCommand {
    Ref<BaseComponent> Component;
    AliveEntity Entity;
};

}   // namespace Commands

namespace Systems {

/// [VOSK, GameLogic] Applies deferred component removals, then additions, after all updates of the frame.
class RemoveComponentWorldSystem final : public SystemOf<RemoveComponentWorldSystem, BaseSystem, IPreFinishUpdatable,
                                                         IReactGlobalCommand<RemoveVoskComponentWorldCommand>,
                                                         IReactGlobalCommand<AddVoskComponentWorldCommand>> {
public:
    void CommandGlobalReact(const RemoveVoskComponentWorldCommand& command) override;
    void CommandGlobalReact(const AddVoskComponentWorldCommand& command) override;
    void PreFinishUpdate() override;

private:
    std::vector<Ref<BaseComponent>> componentsForRemove;
    std::vector<AddVoskComponentWorldCommand> componentsToAdd;
};

}   // namespace Systems
