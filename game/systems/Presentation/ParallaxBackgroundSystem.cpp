#include "game/systems/Presentation/ParallaxBackgroundSystem.h"

#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/GameFlow/Views/RoadMonoComponent.h"
#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/EntityManager.h"

#include <utility>

namespace Systems {

void ParallaxBackgroundSystem::InitSystem() {
    background = Actor ? Actor->TryGetComponent<ParallaxBackgroundMonoComponent>() : nullptr;
    const auto* const main = EntityManager::GetSingleComponent<MainCameraComponent>();
    if (!main || !main->Camera) return;
    camera = &main->Camera->Object();
    lastCameraPositionX = camera->GetTransform().Position().x;
}

// Puts the road lines of the background where the field has them.
void ParallaxBackgroundSystem::LateStart() {
    auto* const road = Actor ? Actor->TryGetComponent<RoadMonoComponent>(true) : nullptr;
    const auto* const field = EntityManager::GetSingleComponent<FieldInfoComponent>();
    if (!road || !field) return;
    for (const RoadLineIdentifier& line : road->AvailableRoads) road->SetRoadY(line, field->GetGroundY(line));
}

// The camera is followed in every state, so that its way back to the start moves no layer.
void ParallaxBackgroundSystem::UpdateLocal() {
    if (!camera) return;
    const float x = camera->GetTransform().Position().x;
    const float travelled = x - std::exchange(lastCameraPositionX, x);
    if (background && gameState->IsNeededState(Identifiers::BattleState)) background->Move(travelled);
}

}   // namespace Systems
