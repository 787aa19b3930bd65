#include "Scripts/Components/Weapons/ProjectileComponents.h"

#include "foundation/Fields.h"
#include "foundation/Random.h"

#include <algorithm>

namespace Components {

using foundation::Field;
using foundation::FieldRow;

namespace {
float AnyOf(const Helpers::Range& range) { return foundation::Random::Range(range.Min, range.Max); }
}   // namespace

FieldTable ProjectileHolderComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&ProjectileHolderComponent::Projectile>()};
    return rows;
}

FieldTable RandomMoveSpeedComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&RandomMoveSpeedComponent::baseValue>(),
                                        Field<&RandomMoveSpeedComponent::randomRange>()};
    return rows;
}
float RandomMoveSpeedComponent::GetRandomSpeed() const { return baseValue + AnyOf(randomRange); }

FieldTable ShrapnelComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&ShrapnelComponent::shrapnelCount>(),
                                        Field<&ShrapnelComponent::shrapnelAngle>()};
    return rows;
}
float ShrapnelComponent::GetRandomAngle() const { return AnyOf(shrapnelAngle); }

FieldTable RandomDelayComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&RandomDelayComponent::delayRange>()};
    return rows;
}
float RandomDelayComponent::GetRandomDelay() const { return AnyOf(delayRange); }

FieldTable TargetYLevelComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&TargetYLevelComponent::YLevel>()};
    return rows;
}

bool ProjectileBatchesGlobalComponent::AddHit(int batchId, Entity& target) {
    auto& hit = ProjectileBatchesWithShotTargets[batchId];
    if (std::ranges::find(hit, &target, &AliveEntity::Get) != hit.end()) return false;
    hit.emplace_back(&target);
    return true;
}

}   // namespace Components
