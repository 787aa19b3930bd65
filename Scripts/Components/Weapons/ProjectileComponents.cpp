#include "Scripts/Components/Weapons/ProjectileComponents.h"

#include "foundation/Fields.h"
#include "foundation/Random.h"

#include <algorithm>

namespace Components {

namespace {
float RandomIn(const Helpers::Range& range) { return foundation::Random::Range(range.Min, range.Max); }
}   // namespace

FieldTable ProjectileHolderComponent::Fields() { return foundation::TableOf<&ProjectileHolderComponent::Projectile>(); }

FieldTable RandomMoveSpeedComponent::Fields() {
    return foundation::TableOf<&RandomMoveSpeedComponent::baseValue, &RandomMoveSpeedComponent::randomRange>();
}
float RandomMoveSpeedComponent::GetRandomSpeed() const { return baseValue + RandomIn(randomRange); }

FieldTable ShrapnelComponent::Fields() {
    return foundation::TableOf<&ShrapnelComponent::shrapnelCount, &ShrapnelComponent::shrapnelAngle>();
}
float ShrapnelComponent::GetRandomAngle() const { return RandomIn(shrapnelAngle); }

FieldTable RandomDelayComponent::Fields() { return foundation::TableOf<&RandomDelayComponent::delayRange>(); }
float RandomDelayComponent::GetRandomDelay() const { return RandomIn(delayRange); }

FieldTable TargetYLevelComponent::Fields() { return foundation::TableOf<&TargetYLevelComponent::YLevel>(); }

bool ProjectileBatchesGlobalComponent::AddHit(int batchId, Entity& target) {
    auto& hit = ProjectileBatchesWithShotTargets[batchId];
    if (std::ranges::find(hit, &target, &AliveEntity::Get) != hit.end()) return false;
    hit.emplace_back(&target);
    return true;
}

}   // namespace Components
