// What the core leaves to the side where the scene is.
#include "framework/core/RunhostPart.h"

#include "framework/core/EntityManager.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/Actor.h"
#include "framework/engine-binding/assets/PoolableComponents.h"
#include "framework/engine-binding/assets/PoolingSystem.h"
#include "framework/engine-binding/components/ActorComponents.h"

namespace VOSKFramework::Runhost {

namespace {

engine::Handle<Actor> ActorOf(const Core::Entity& entity) {
    const auto* const provider = entity.GetComponent<ActorProviderComponent>();
    return provider ? provider->Actor : engine::Handle<Actor>();
}

class RunhostPart final : public Core::IRunhostPart {
public:
    RunhostPart() { Current = this; }

    void HandOverActor(IHaveActor& component, Core::Entity& owner, bool add) override {
        component.Actor = add ? ActorOf(owner) : engine::Handle<Actor>();
    }

    void RemoveView(Core::Entity& entity) override {
        if (const auto actor = ActorOf(entity)) entity.Command(DeleteActorCommand{actor.get()});
        const auto actor = ActorOf(entity);   // those who heard of it may have removed it
        if (!actor) return;
        if (!entity.ContainsMask<PoolableTagComponent>()) return actor->Object().Destroy();
        entity.World->GetSingleSystem<Systems::PoolingSystem>()->Release(*actor);
        actor->Dispose();
    }

    void ReleaseActor(Actor& released) override {
        Core::World& world = released.Entity() ? *released.Entity()->World : Core::EntityManager::Default();
        world.QueuedCommands.TryAdd([&world, actor = engine::Handle<Actor>(&released)] {
            if (actor) world.GetSingleSystem<Systems::PoolingSystem>()->Release(*actor);
        });
    }
} part;

}  // namespace

void IHaveActor::Follow(Core::Moment moment, IHaveActor& self, Core::BaseSystem& system) {
    if (moment == Core::Moment::TakeActor) self.Actor = ActorOf(*system.Owner);
    if (moment == Core::Moment::DropActor) self.Actor = {};
}

}  // namespace VOSKFramework::Runhost
