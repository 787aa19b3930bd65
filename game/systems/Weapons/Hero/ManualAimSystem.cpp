/*
 * A press inside the touch area arms the aiming, holding it long enough adds the aiming tag to the
 * entity, and the end of the press removes the tag. While the tag is on, each input command
 * refreshes the shared touch position.
 */
#include "game/systems/Weapons/Hero/ManualAimSystem.h"

#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Clock.h"
#include "framework/core/World.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/systems/Input/Pointer.h"

namespace Systems {

void ManualAimSystem::CommandReact(const InputStartedCommand& command) {
    const auto* const area = Owner->World->GetSingleComponent<TouchBoundsComponent>();   // set by the battle window
    if (command.Index != Identifiers::Fire || !area) return;
    const float y = PointerInWorld(*Owner->World).y;
    // Only the height counts, and the edges themselves are outside; a press at any x within the
    // band is accepted.
    if (y <= area->TouchBounds.min.y || y >= area->TouchBounds.max.y) return;
    isAiming = true;
    currentPressTime = 0;
}

void ManualAimSystem::CommandReact(const InputCommand& command) {
    constexpr float pressDelay = 0.1f;
    if (command.Index != Identifiers::Fire || !isAiming) return;
    // Keeps a short tap from aiming. At 0.05 seconds a frame, the first two commands only add time
    // and the third starts to aim.
    if (currentPressTime < pressDelay) {
        currentPressTime += foundation::Clock::DeltaTime();
        return;
    }
    if (!Owner->ContainsMask<ManualAimingTagComponent>()) {
        Owner->AddComponent<ManualAimingTagComponent>();
        VOSKDebug::Log("AddComponent<ManualAimingTagComponent> to " + Owner->ID);
    }
    touch->TouchPosition = PointerInWorld(*Owner->World);
}

void ManualAimSystem::CommandReact(const InputEndedCommand& command) {
    if (command.Index != Identifiers::Fire) return;
    isAiming = false;
    // A tap shorter than the delay never got the tag.
    if (!Owner->ContainsMask<ManualAimingTagComponent>()) return;
    Owner->RemoveComponent<ManualAimingTagComponent>();
    VOSKDebug::Log("RemoveComponent<ManualAimingTagComponent> to " + Owner->ID);
}

}   // namespace Systems
