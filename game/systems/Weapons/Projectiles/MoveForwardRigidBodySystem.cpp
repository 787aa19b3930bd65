/*
 * Sets the body's velocity at initialisation and again when its move speed counter changes, each
 * time from the direction it faces at that moment; there is no update in between.
 */
#include "game/systems/Weapons/Projectiles/MoveForwardRigidBodySystem.h"

#include "Scripts/VOSKGenerated/AssetNames.h"

namespace Systems {

void MoveForwardRigidBodySystem::InitSystem() {
    if (auto* const body = rigidbody2D->Get())
        body->SetVelocity(glm::vec2(body->GetTransform().Right()) * moveSpeed->Value());
}

void MoveForwardRigidBodySystem::CommandReact(const DiffCounterCommand<float>& command) {
    if (command.Id == Identifiers::MoveSpeed) InitSystem();
}

}   // namespace Systems
