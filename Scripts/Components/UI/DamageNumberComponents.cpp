/*
 * Keeps a pool of damage numbers so that showing one seldom needs a new object. WarmUP fills the
 * pool, GetDamageUiFromPool takes a number out and ReturnToPool hides it and puts it back.
 */
#include "Scripts/Components/UI/DamageNumberComponents.h"

#include "engine/scene/Scene.h"
#include "foundation/Fields.h"

namespace Components {

FieldTable ShowDamageCooldownComponent::Fields() {
    return foundation::TableOf<&ShowDamageCooldownComponent::Cooldown>();
}

FieldTable DamagePrefabProviderComponent::Fields() {
    return foundation::TableOf<&DamagePrefabProviderComponent::damageUIMonoComponent,
                               &DamagePrefabProviderComponent::neededCount>();
}

void DamagePrefabProviderComponent::WarmUP(SceneObject& canvas) {
    // Creates directly, because taking from the pool would hand out the same number each time.
    for (int count = 0; count < neededCount; ++count) ReturnToPool(Create(canvas));
}

DamageUIMonoComponent& DamagePrefabProviderComponent::GetDamageUiFromPool(SceneObject& canvas) {
    auto& idle = damageUIMonoComponentStack;
    DamageUIMonoComponent* number = nullptr;
    // The erase also runs after a hit, which takes the number out of the pool. With a dead entry,
    // A and B, the dead one is dropped, A is returned and B stays.
    for (; !number && !idle.empty(); idle.erase(idle.begin())) number = idle.front().get();
    return number ? *number : Create(canvas);
}

// Return a number only once: a second entry would let two callers share it.
void DamagePrefabProviderComponent::ReturnToPool(DamageUIMonoComponent& number) {
    number.Object().SetActive(false);
    damageUIMonoComponentStack.emplace_back(&number);
}

DamageUIMonoComponent& DamagePrefabProviderComponent::Create(SceneObject& canvas) const {
    return *Scene::Current().Instantiate(*damageUIMonoComponent, &canvas).Get<DamageUIMonoComponent>();
}

}   // namespace Components
