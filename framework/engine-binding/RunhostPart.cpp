// Implements the core's calls into the scene.
#include "framework/core/RunhostPart.h"

#include "framework/core/EntityManager.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"
#include "framework/engine-binding/pooling/PoolableComponents.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"

namespace VOSKFramework::Runhost {

namespace {

class RunhostPart final : public Core::IRunhostPart {
public:
    // Runs while statics are initialised, because `part` below is a namespace-scope object;
    // nothing else has to create or register it.
    RunhostPart() { Current = this; }

    void HandOverActor(IHaveActor& component, Core::Entity& owner, bool add) override {
        component.Actor = add ? AsActor(owner) : nullptr;
    }

    void RemoveView(Core::Entity& entity) override {
        if (Actor* const actor = AsActor(entity)) entity.Command(Commands::DeleteActorCommand{actor});
        Actor* const actor = AsActor(entity);   // a listener may have destroyed it
        // Goes on only if the object still belongs to this entity. After the command the actor may
        // be gone, bound to a new entity, or lent out under a new lease, and removing the object
        // would then take it from its new user.
        if (!actor || actor->Entity() != &entity || actor->IsLentToAnother()) return;
        if (!entity.ContainsMask<Components::PoolableTagComponent>()) return actor->Object().Destroy();
        actor->VoskDestroy();
    }

    void ReleaseActor(Actor& released) override {
        // An actor whose entity has ended no longer leads to a world, so the default world's queue
        // takes the release.
        Core::World& world = released.Entity() ? *released.Entity()->World : Core::EntityManager::Default();
        // The view is captured now, with its present lease. If the object is lent anew before the
        // queue runs, the old lease no longer matches and the new user keeps it.
        world.QueuedCommands.TryAdd([view = PooledView::Of(released.Object())] {
            Systems::PoolingSystem::ReleaseView(view);   // does nothing if the loan has ended
        });
    }
} part;

}   // namespace

void IHaveActor::Follow(Core::Moment moment, IHaveActor& self, Core::BaseSystem& system) {
    // Needs the system's Owner to be set before Bind is sent.
    if (moment == Core::Moment::Bind) self.Actor = AsActor(*system.Owner);
    if (moment == Core::Moment::Unbind) self.Actor = {};
}

}   // namespace VOSKFramework::Runhost
