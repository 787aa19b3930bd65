/*
 * Provides the values with which projectiles are fired and the record of what each volley has hit.
 * Speed, spread and delay are drawn anew on every call, so a caller that needs the same value
 * twice must keep it. AddHit files targets under the volley's id, and they stay there until
 * ClearBatch removes that volley.
 */
#include "Scripts/Components/Weapons/ProjectileComponents.h"

#include "foundation/Fields.h"
#include "foundation/Random.h"

#include <algorithm>

namespace Components {

namespace {
float RandomIn(const Helpers::Range& range) { return foundation::Random::Range(range.Min, range.Max); }
}   // namespace

FieldTable ProjectileHolderComponent::Fields() { return foundation::TableOf<&ProjectileHolderComponent::Projectile>(); }

const ActorContainer& ProjectileHolderComponent::Container() const {
    // Checked before the dereference, so that an unset projectile is reported with the name of its
    // owner.
    if (!Projectile)
        throw foundation::DataError(Owner->NameInLog() +
                                    " needs a container with ProjectileHolderComponent.Projectile");
    return *Projectile;
}

FieldTable RandomMoveSpeedComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&RandomMoveSpeedComponent::baseValue, 0>,
                               &RandomMoveSpeedComponent::randomRange>();
}
// With a base of 1 and a range from -0.2 to 0.3, speeds lie between 0.8 and 1.3.
float RandomMoveSpeedComponent::GetRandomSpeed() const { return baseValue + RandomIn(randomRange); }

FieldTable ShrapnelComponent::Fields() {
    return foundation::TableOf<foundation::Within<&ShrapnelComponent::shrapnelCount, 0, 1000>,
                               &ShrapnelComponent::shrapnelAngle>();
}
float ShrapnelComponent::GetRandomAngle() const { return RandomIn(shrapnelAngle); }

FieldTable RandomDelayComponent::Fields() { return foundation::TableOf<&RandomDelayComponent::delayRange>(); }
float RandomDelayComponent::GetRandomDelay() const { return RandomIn(delayRange); }

FieldTable TargetYLevelComponent::Fields() { return foundation::TableOf<&TargetYLevelComponent::YLevel>(); }

bool ProjectileBatchesGlobalComponent::AddHit(int batchId, Entity& target) {
    // The first hit of a volley creates its list here. Lists are separate, so a target hit by
    // volley 7 can still be hit by volley 8.
    auto& hit = ProjectileBatchesWithShotTargets[batchId];
    if (std::ranges::find(hit, &target, &AliveEntity::Get) != hit.end()) return false;
    hit.emplace_back(&target);
    return true;
}

}   // namespace Components
