/*
 * Ties a scene object to its light entity. The entity is stored and linked back before the
 * providers run, so they and OnEntityAdded can use both.
 */
#include "framework/engine-binding/actors/FastActor.h"

namespace VOSKFramework::Runhost {

void FastActor::AddEntity(const Core::FastEntity& fastEntity) {
    entity = fastEntity;
    fastEntity.GetOrAddComponent<FastActorProvider>().FastActor = this;
    for (const auto& behaviour : Object().Behaviours())
        if (auto* const provider = dynamic_cast<IFastComponentMonoProvider*>(behaviour.get()))
            provider->AddComponent(entity);
    OnEntityAdded();
}

}   // namespace VOSKFramework::Runhost
