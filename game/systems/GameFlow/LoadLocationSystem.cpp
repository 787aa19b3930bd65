/*
 * Picks the location by the player's progress, builds its scenery and publishes both for other
 * systems. All of it happens inside ProcessState, so the finished command and the end of the state
 * go out once the view is in place.
 */
#include "game/systems/GameFlow/LoadLocationSystem.h"

#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/assets/AssetService.h"

namespace Systems {

void LoadLocationSystem::ProcessState(std::int32_t, std::int32_t) {
    LoadLocation();
    EntityManager::Command(LocationLoadFinishedCommand{});
    EndState();
}

void LoadLocationSystem::LoadLocation() {
    Core::World& world = *Owner->World;
    const int location = SingleOf<PlayerProgressComponent>(world).Value;
    // Must come first, since the scenery below is read from this configuration.
    current->LocationConfig = locations->GetLocationConfigContainer(location);

    const Prefab& scenery = *current->LocationConfig.ParallaxView;
    SceneObject& view = SingleOf<AssetService>(world).GetContainer(scenery)->Instantiate(nullptr);
    auto* const actor = view.Get<Runhost::Actor>();
    // The root of the prefab has to carry the actor, because the next line binds the view to the
    // world through it.
    VOSKDebug::AssertNotNull(actor, "prefabs/" + scenery.Name() + ".json needs an Actor on its root");
    actor->InitWithContainer(&world);
    // Published last, when the actor has been initialised. The provider keeps a plain pointer, so
    // it must not be used after the view is destroyed.
    SingleOf<LocationBackgroundViewProviderComponent>(world).View = &view;
}

}   // namespace Systems
