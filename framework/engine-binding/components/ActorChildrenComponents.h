// The actors and scene objects below an entity's actor.
#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

// Holds all actors on and below the entity's object, its own included.
class ChildActorsHolderComponent final : public BasePartsProviderComponent<Runhost::Actor> {
public:
    void Reset() override {}   // the list stays until the next view is ready
    void Dispose() override { BasePartsProviderComponent::Reset(); }
};

/// [VOSK, Actor, Provider] The actor's object and its active descendants, which GameObjectLayersSystem moves between
/// layers.
class ActorChildsProviderComponent final : public ViewProviderComponent {
public:
    void Init() override { GatherChildsGameObject(); }
    void InitAfterView() override { GatherChildsGameObject(); }
    void Reset() override { GatherChildsGameObject(); }
    void Dispose() override { GameObjects.clear(); }
    void GatherChildsGameObject();
    std::vector<Handle<SceneObject>> GameObjects;
};

}   // namespace Components
