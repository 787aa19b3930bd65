#include "game/systems/GameFlow/LoadLocationSystem.h"

#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/assets/AssetService.h"

namespace Systems {

foundation::Task<> LoadLocationSystem::LoadLocation(Ref<LoadLocationSystem> self) {
    Core::World& world = *self->Owner->World;
    const int location = SingleOf<PlayerProgressComponent>(world).Value;
    self->current->LocationConfig = self->locations->GetLocationConfigContainer(location);

    const Prefab& scenery = *self->current->LocationConfig.ParallaxView;
    SceneObject* const view = co_await SingleOf<AssetService>(world).GetAssetInstance(scenery);
    if (self->IsDisposed) co_return;
    auto* const actor = view->Get<Runhost::Actor>();
    VOSKDebug::AssertNotNull(actor, "prefabs/" + scenery.Name() + ".json needs an Actor on its root");
    actor->InitWithContainer(&world);
    SingleOf<LocationBackgroundViewProviderComponent>(world).View = view;

    EntityManager::Command(LocationLoadFinishedCommand{});
    self->EndState();
}

}   // namespace Systems
