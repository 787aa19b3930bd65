// The actors and scene objects below an entity's actor.
#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

class ChildActorsHolderComponent final : public BasePartsProviderComponent<Runhost::Actor> {};   // its own among them

// The object of the actor and all active ones below it.
class ActorChildsProviderComponent final : public ViewProviderComponent {
public:
    void InitAfterView() override { GatherChildsGameObject(); }
    void Reset() override { GatherChildsGameObject(); }
    void Dispose() override { GameObjects.clear(); }
    void GatherChildsGameObject();
    std::vector<Handle<SceneObject>> GameObjects;
};

}   // namespace Components
