// Takes components off their entities, and puts others on, when the frame is over.
#pragma once

#include "foundation/Event.h"
#include "framework/core/Commands.h"
#include "framework/core/Entity.h"

#include <vector>

namespace Commands {

struct RemoveVoskComponentWorldCommand {
    Ref<BaseComponent> Component;
};

struct AddVoskComponentWorldCommand {
    Ref<BaseComponent> Component;
    AliveEntity Entity;
};

}  // namespace Commands

namespace Systems {

class RemoveComponentWorldSystem final
    : public SystemOf<RemoveComponentWorldSystem, BaseSystem, IReactGlobalCommand<RemoveVoskComponentWorldCommand>,
                      IReactGlobalCommand<AddVoskComponentWorldCommand>> {
public:
    void InitSystem() override;
    void Dispose() override { frameEnd.End(); }
    void CommandGlobalReact(const RemoveVoskComponentWorldCommand& command) override;
    void CommandGlobalReact(const AddVoskComponentWorldCommand& command) override;

private:
    void React();

    std::vector<Ref<BaseComponent>> componentsForRemove;
    std::vector<AddVoskComponentWorldCommand> componentsToAdd;
    foundation::Subscription frameEnd;
};

}  // namespace Systems
