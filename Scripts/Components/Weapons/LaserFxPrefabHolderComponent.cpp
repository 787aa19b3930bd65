/*
 * Creates beam effects from a prefab and recycles them through a pool. An effect leaves through
 * GetFromPool and comes back through ReleaseLaserFx, which hides its line before storing it.
 */
#include "Scripts/Components/Weapons/LaserFxPrefabHolderComponent.h"

#include "Scripts/Components/Weapons/Views/LaserLineMonoComponent.h"
#include "engine/scene/Scene.h"
#include "foundation/Fields.h"

namespace Components {

FieldTable LaserFxPrefabHolderComponent::Fields() {
    return foundation::TableOf<&LaserFxPrefabHolderComponent::laserFxActor>();
}

Entity& LaserFxPrefabHolderComponent::CreateLaserFx() const {
    // An unpacked component has none of its designer's values.
    if (!laserFxActor)
        throw foundation::DataError(Owner->NameInLog() + " needs a LaserFxPrefabHolderComponent.laserFxActor");
    // The actor is initialised from its container before its entity is handed out.
    auto& actor = *Scene::Current().Instantiate(*laserFxActor).Get<Runhost::Actor>();
    actor.InitWithContainer();
    return *actor.Entity();
}

void LaserFxPrefabHolderComponent::InitOnDemand() {
    // Releasing each new effect at once hides it and puts it in the pool; every call adds ten
    // more.
    for (int i = 0; i < 10; ++i) ReleaseLaserFx(CreateLaserFx());
}

Entity& LaserFxPrefabHolderComponent::GetFromPool() {
    // An effect may have died while it lay in the pool, so dead entries are dropped until a live
    // one turns up.
    while (!laserFxPool.empty()) {
        const AliveEntity laserFx = laserFxPool.back();
        laserFxPool.pop_back();
        if (laserFx.IsAlive()) return *laserFx.Entity;
    }
    return CreateLaserFx();
}

void LaserFxPrefabHolderComponent::ReleaseLaserFx(Entity& laserFx) {
    if (!IsAlive(&laserFx)) return;
    auto* const line = laserFx.GetOrAddComponent<LaserLineMonoComponentProviderComponent>().Get();
    if (!line) throw foundation::DataError("prefabs/" + laserFxActor->Name() + ".json needs a LaserLineMonoComponent");
    line->ShowLine(false);
    laserFxPool.emplace_back(&laserFx);
}

}   // namespace Components
