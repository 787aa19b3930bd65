/*
 * Flattens the actor's object and its active descendants into one list, rebuilt from empty on each
 * gather.
 */
#include "framework/engine-binding/components/ActorChildrenComponents.h"

namespace Components {

void ActorChildsProviderComponent::GatherChildsGameObject() {
    GameObjects.clear();
    if (!Actor) return;
    const auto gather = [this](const auto& self, SceneObject& object) -> void {
        GameObjects.emplace_back(&object);
        // An inactive child hides its whole subtree, while the root is listed whatever its own
        // state.
        for (const auto& child : object.Children())
            if (child->IsActiveItself()) self(self, *child);
    };
    gather(gather, Actor->Object());
}

}   // namespace Components
