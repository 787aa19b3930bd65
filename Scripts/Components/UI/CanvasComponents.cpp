/*
 * Announces that the main canvas is ready, collects the additional canvases found through its
 * actor, and finds one of them by identifier across the whole world.
 */
#include "Scripts/Components/UI/CanvasComponents.h"

#include "Scripts/Commands/UI.h"
#include "foundation/Fields.h"
#include "framework/core/World.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"

namespace Components {

void MainCanvasTagComponent::GatherAdditionalCanvases() {
    // Sent before the check for an actor, so it goes out even when there are no canvases to
    // gather.
    Owner->World->Command(Commands::CanvasReadyCommand{});
    if (!Actor) return;
    // Actors without the tag are passed over. The list is not cleared first, so a second call
    // would add the same canvases again.
    for (const Handle<Runhost::Actor>& actor : Actor->TryGetComponents<Runhost::Actor>())
        if (actor->GetVOSKComponent<AdditionalCanvasTagComponent>()) AdditionalCanvases.push_back(actor);
}

FieldTable AdditionalCanvasTagComponent::Fields() {
    return foundation::TableOf<&AdditionalCanvasTagComponent::AdditionalCanvasIdentifier>();
}

Runhost::Actor* FindAdditionalCanvas(Core::World& world, std::int32_t canvasId) {
    EntitiesFilter& canvases = world.GetFilter<AdditionalCanvasTagComponent>();
    canvases.ForceUpdateFilter();   // at start-up no frame has ended yet
    for (Entity& canvas : canvases)
        if (canvas.GetComponent<AdditionalCanvasTagComponent>()->AdditionalCanvasIdentifier == canvasId)
            return AsActor(canvas);
    return nullptr;
}

}   // namespace Components
