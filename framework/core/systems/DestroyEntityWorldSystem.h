// Ends entities when the frame is over, so that they stay whole for everybody who runs later in the same frame.
#pragma once

#include "framework/core/Entity.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"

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

}   // namespace Commands

namespace VOSKFramework::Core {
void VOSKDestroyEndOfFrame(Entity& entity);
}

namespace Systems {

/// [GameLogic] this system provides functionality for destroying entities in the end of frame
/// [GameLogic] Эта система живет в самом мире, отвечает за то что после всех апдейтов вызовется эта система, и
/// почистит ентити которые мы просим удалить
class DestroyEntityWorldSystem final
    : public SystemOf<DestroyEntityWorldSystem, BaseSystem, IPreFinishUpdatable,
                      IReactGlobalCommand<DestroyEntityWorldCommand>, IReactGlobalCommand<DeleteActorCommand>> {
public:
    void CommandGlobalReact(const DestroyEntityWorldCommand& command) override;
    void CommandGlobalReact(const DeleteActorCommand& command) override;
    void PreFinishUpdate() override;

private:
    std::vector<AliveEntity> entitiesForDelete;
};

}   // namespace Systems
