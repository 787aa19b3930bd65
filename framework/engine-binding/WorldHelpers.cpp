/*
 * Loads prefabs and binds their actors to a world in two passes. The first pass gives the active
 * actors their entities and initialises them; the second calls StartOnScene on their systems,
 * which can therefore rely on the other actors of the load. LoadPrefabToWorld waits for the
 * instance, checks that the world still lives and passes the object to InitGameObjects.
 */
#include "framework/engine-binding/WorldHelpers.h"

#include "framework/core/SingleOf.h"
#include "framework/core/World.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/assets/AssetService.h"

namespace VOSKFramework::Runhost {

using engine::SceneObject;

foundation::Task<SceneObject*> WorldHelpers::LoadPrefabToWorld(Core::World* world, std::string location) {
    SceneObject* const object =
        co_await Core::SingleOf<Systems::AssetService>(*world).GetAssetInstance(std::move(location));
    if (!world->IsAlive()) {   // its object is never freed
        object->Destroy();
        co_return nullptr;
    }
    InitGameObjects(*world, {object});
    co_return object;
}

void WorldHelpers::InitGameObjects(Core::World& world, const std::vector<SceneObject*>& objects) {
    // Handles rather than pointers, because initialising or starting one actor may destroy
    // another, whose handle then reads as null in the second pass.
    std::vector<engine::Handle<Actor>> actors;
    for (const SceneObject* const object : objects)
        for (Actor* const actor : object->GetAllBelow<Actor>(engine::Search::ActiveOnly)) {
            // An actor that already has a live entity keeps it and stays out of the second pass,
            // so its systems get no StartOnScene from here.
            if (IsAlive(actor)) {
                Core::VOSKDebug::LogError(
                    "Actors on scene when we load it to World, should not be inited, remove init on start from them");
                continue;
            }
            actor->InitWithContainer(&world);
            actors.emplace_back(actor);
        }
    for (const auto& actor : actors)
        if (actor && actor->Entity())
            actor->Entity()->ForEachSystem([](Core::BaseSystem& system) {
                if (auto* const start = dynamic_cast<IStartOnScene*>(&system)) start->StartOnScene();
            });
}

}   // namespace VOSKFramework::Runhost
