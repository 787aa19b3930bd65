/*
 * Caches the actor's rectangle at Init; on an entity without an actor, the component takes itself
 * off the entity instead.
 */
#include "framework/engine-binding/components/RunhostRectTransformComponent.h"

#include "engine/ui/RectTransform.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Components {

void RunhostRectTransformComponent::Init() {
    if (Actor)
        rectTransform = RectTransform::Of(Actor->Object());
    else
        Owner->RemoveComponent<RunhostRectTransformComponent>();
}

}   // namespace Components
