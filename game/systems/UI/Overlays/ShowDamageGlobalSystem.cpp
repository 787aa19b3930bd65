/*
 * Shows floating damage numbers on their own canvas. LateStart finds the camera and canvas and
 * warms the pool, each command takes a number from it, and the late update animates the numbers
 * and gives the finished ones back.
 */
#include "game/systems/UI/Overlays/ShowDamageGlobalSystem.h"

#include "Scripts/Components/UI/CanvasComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/World.h"
#include "framework/core/helpers/VOSKDebug.h"

namespace Systems {

void ShowDamageGlobalSystem::LateStart() {
    const auto* const mainCamera = Owner->World->GetSingleComponent<MainCameraComponent>();
    Runhost::Actor* const canvas = FindAdditionalCanvas(*Owner->World, Identifiers::DamageCanvas);
    // After this return the camera and canvas stay empty, and CommandGlobalReact drops each
    // command.
    if (!mainCamera || !canvas) return VOSKDebug::LogError("damage numbers need a main camera and a DamageCanvas");
    camera = mainCamera->Camera;
    damageCanvas = &canvas->Object();
    pool->WarmUP(*damageCanvas);
}

void ShowDamageGlobalSystem::CommandGlobalReact(const ShowDamageCommand& command) {
    if (!camera || !damageCanvas) return;
    DamageUIMonoComponent& number = pool->GetDamageUiFromPool(*damageCanvas);
    // The world position is projected once, so a number does not follow its unit or the camera
    // afterwards.
    number.GetTransform().SetPosition({glm::vec2(camera->WorldToScreen(command.Position)), 0});
    const Colour* const colour = colours->TryGetDamageTypeColor(command.DamageType);
    number.EnableAnimation(command.Value, colour ? *colour : Colour{});
    shownNumbers.emplace_back(&number);
}

void ShowDamageGlobalSystem::UpdateLateLocal() {
    for (Handle<DamageUIMonoComponent>& number : shownNumbers) {
        if (!number) continue;
        number->UpdateAnimation();
        // The exchange empties the list's entry before the number goes back, so erase_if drops it
        // and it is not returned twice.
        if (number->Progress() >= 1) pool->ReturnToPool(*std::exchange(number, {}));
    }
    std::erase_if(shownNumbers, [](const auto& number) { return !number; });
}

}   // namespace Systems
