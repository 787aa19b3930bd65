// Ends entities when the frame is over, so that they stay whole for everybody who runs later in the same frame.
#pragma once

#include "foundation/Event.h"
#include "framework/core/Commands.h"

#include <vector>

namespace VOSKFramework::Runhost {
class Actor;
}

namespace Commands {

struct DestroyEntityWorldCommand {
    Core::Entity* Entity = nullptr;
};

// To an entity: its view goes away. To a world: take this view back into its pool when the frame is over.
struct DeleteActorCommand {
    VOSKFramework::Runhost::Actor* Actor = nullptr;
};

}  // namespace Commands

namespace VOSKFramework::Core {
void VOSKDestroyEndOfFrame(Entity& entity);
}

namespace Systems {

class DestroyEntityWorldSystem final
    : public SystemOf<DestroyEntityWorldSystem, BaseSystem, IReactGlobalCommand<DestroyEntityWorldCommand>,
                      IReactGlobalCommand<DeleteActorCommand>> {
public:
    void InitSystem() override;
    void Dispose() override { frameEnd.End(); }
    void CommandGlobalReact(const DestroyEntityWorldCommand& command) override;
    void CommandGlobalReact(const DeleteActorCommand& command) override;

private:
    void React();

    std::vector<Entity*> entitiesForDelete;
    foundation::Subscription frameEnd;
};

}  // namespace Systems
