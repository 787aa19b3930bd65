/*
 * Reacts once damage has been applied, and shuts the hero down when no health is left. The camera
 * is released and the world is told first; then movement, states and collision layers are dealt
 * with, and the request to destroy the entity comes last.
 */
#include "game/systems/Combat/PlayerDeathSystem.h"

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "framework/core/World.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/physics/CollisionProvider.h"
#include "game/strategies/components/StateContextComponent.h"
#include "game/systems/Enemies/Movement/MoveSystem.h"

namespace Systems {

void PlayerDeathSystem::CommandReact(const AfterCommand<DamageCommand<float>>&) {
    // Blows that leave some health end here.
    if (health->Value() > 0) return;
    Core::World& world = *Owner->World;
    // The command names no target, so that the camera doesn't go on following an entity about to
    // be destroyed.
    if (Entity* const camera = world.GetEntityBySingleComponent<MainCameraComponent>())
        camera->Command(SetFollowTargetCommand{});
    AddComponentReactLocal(Owner->AddComponent<IsDeadTagComponent>());
    world.Command(PlayerDeadCommand{});

    Owner->RemoveVoskSystem<MoveSystem>();
    if (auto* const state = Owner->GetComponent<StateContextComponent>()) state->ExitFromStates();
    if (Actor)
        for (const auto& provider : Actor->TryGetComponents<CollisionProvider>()) provider->Object().SetLayer(0);
    // Must stay last, as the steps above still use the entity and its components.
    world.Command(DestroyEntityWorldCommand{Owner});
}

}   // namespace Systems
