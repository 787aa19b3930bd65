#include "game/systems/Enemies/Attacks/MeduzaProjectileCollisionSystem.h"

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Random.h"
#include "framework/core/World.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

namespace {
// The splash appears ahead of the shot, whose left side leads, so that it lies on the block and not before it.
constexpr float leastSplashDepth = 0.2f, greatestSplashDepth = 1;
}   // namespace

void MeduzaProjectileCollisionSystem::CommandReact(const Trigger2dEnterCommand& command) {
    Entity* const part = collisionHappened ? nullptr : UnitBehind<TowerPartTagComponent>(command.Collider);
    if (!part) return;
    collisionHappened = true;
    const Transform& transform = GetTransform(*Owner);
    const glm::vec3 splash =
        transform.Position() - foundation::Random::Range(leastSplashDepth, greatestSplashDepth) * transform.Right();
    Owner->Command(ExecuteAbilityCommand{.Target = part, .Owner = Owner, .Enabled = true});
    Owner->World->Command(SpawnFXToCoordCommand{Identifiers::MeduzaProjectileSplash, splash});
}

}   // namespace Systems
