/*
 * Writes the body's velocity only in answer to commands; nothing repeats it per frame.
 */
#include "game/systems/Enemies/Movement/MoveSystem.h"

#include "framework/core/components/SharedComponents.h"

namespace Systems {

void MoveSystem::CommandReact(const DiffCounterCommand<float>& command) {
    if (command.Id != Identifiers::MoveSpeed || Owner->ContainsMask<StopedByBarrierTagComponent>()) return;
    command.Value < 0 ? Stop() : SetupSpeed();
}

void MoveSystem::SetupSpeed() {
    if (!IsAliveAndNotDead(Owner) || !IsViewReady(*Owner) || Owner->ContainsMask<StopedByBarrierTagComponent>()) return;
    // The velocity is replaced, not added to: speed 3 along (-1, 0) gives (-3, 0), whatever the
    // body did before.
    if (body->Get()) body->Get()->SetVelocity(speed->Value() * direction->Direction());
}

void MoveSystem::Stop() {
    if (body->Get()) body->Get()->SetVelocity({0, 0});
}

}   // namespace Systems
