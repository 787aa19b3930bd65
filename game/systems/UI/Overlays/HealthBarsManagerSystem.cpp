#include "game/systems/UI/Overlays/HealthBarsManagerSystem.h"

#include "Scripts/Commands/Overlays.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/UI/CanvasComponents.h"
#include "Scripts/Components/UI/Views/Overlays/HealthBarPlaceMonoComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/ui/RectTransform.h"
#include "foundation/NotNull.h"
#include "framework/core/World.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/components/RunhostRectTransformComponent.h"

namespace Systems {

namespace {

const HealthBarPlaceMonoComponent* BarPlaceOf(const Entity& unit) {
    const auto* const provider = unit.GetComponent<HealthBarPlaceProviderComponent>();
    return provider ? provider->Get() : nullptr;
}

Transform& TransformOf(Entity& bar) {
    return foundation::NotNull(bar.GetOrAddComponent<RunhostRectTransformComponent>().RectTransform())->GetTransform();
}

}   // namespace

void HealthBarsManagerSystem::InitSystem() {
    healthBars = &Owner->World->GetFilter<HealthBarComponent>();
    healthBarsNeeded =
        &Owner->World->GetFilter(Filter::Get<ShowHpBarTagComponent>(), Filter::Get<AlrdyHaveHPBarTagComponent>());
}

void HealthBarsManagerSystem::LateStart() {
    const auto* const mainCamera = Owner->World->GetSingleComponent<MainCameraComponent>();
    Runhost::Actor* const canvas = FindAdditionalCanvas(*Owner->World, Identifiers::HealthBarCanvas);
    if (!mainCamera || !canvas) return VOSKDebug::LogError("health bars need a main camera and a HealthBarCanvas");
    camera = mainCamera->Camera;
    pool->HPBarCanvas = &canvas->Object();
    pool->InitOnDemand();
}

// The filters show the last frame's state, so a member may have lost its component since.
void HealthBarsManagerSystem::PriorityLateUpdateLocal() {
    if (!camera) return;
    for (Entity& bar : *healthBars)
        if (const auto* const link = bar.GetComponent<HealthBarComponent>()) UpdateBar(bar, link->HPBarOwner.Get());
    for (Entity& unit : *healthBarsNeeded)
        if (auto* const tag = unit.GetComponent<ShowHpBarTagComponent>()) AddHPBar(*tag, unit);
}

void HealthBarsManagerSystem::CommandGlobalReact(const ResetStateCommand&) {
    healthBars->ForceUpdateFilter();
    for (Entity& bar : *healthBars) ReleaseHealthBar(bar);
    // A block outlives the tower's view until the frame ends, and by then has no place for a bar.
    healthBarsNeeded->ForceUpdateFilter();
    for (Entity& unit : *healthBarsNeeded) unit.RemoveComponent<ShowHpBarTagComponent>();
}

void HealthBarsManagerSystem::AddHPBar(ShowHpBarTagComponent& tag, Entity& unit) {
    if (!IsAliveAndNotDead(&unit)) return;
    Entity& bar = pool->GetFromPool();
    bar.GetOrAddComponent<HealthBarComponent>().HPBarOwner = &unit;
    unit.AddComponent<AlrdyHaveHPBarTagComponent>();
    if (const auto* const place = BarPlaceOf(unit)) TransformOf(bar).SetLocalScale(glm::vec3(place->HpBarScale));
    bar.Command(SetHPBarOrientationCommand{tag.VerticalBar});

    // The bar is visible already, and must not show its last unit's place and health for a frame.
    tag.IsUpdated = true;
    UpdateBar(bar, &unit);
}

void HealthBarsManagerSystem::UpdateBar(Entity& bar, Entity* unit) {
    // The tag is looked up each time: a unit that is healed and hit within one frame has a new one.
    auto* const tag = IsAliveAndNotDead(unit) ? unit->GetComponent<ShowHpBarTagComponent>() : nullptr;
    if (!tag) return ReleaseHealthBar(bar);
    const auto* const place = BarPlaceOf(*unit);
    if (!place) {
        ReportMissingPlace(*unit);
        return ReleaseHealthBar(bar);
    }

    if (std::exchange(tag->IsUpdated, false)) {
        tag->HpBar = &bar;
        if (const auto* const health = unit->GetComponent<HealthComponent>())
            bar.Command(RedrawBarCommand<float>{health->Value(), health->MaxValue(), tag->ShowHpValue});
    }
    TransformOf(bar).SetPosition({glm::vec2(camera->WorldToScreen(place->GetTransform().Position())), 0});
}

void HealthBarsManagerSystem::ReleaseHealthBar(Entity& bar) {
    const auto* const link = bar.GetComponent<HealthBarComponent>();
    if (!link) return;
    if (Entity* const unit = link->HPBarOwner.Get()) {
        unit->RemoveComponent<ShowHpBarTagComponent>();
        unit->RemoveComponent<AlrdyHaveHPBarTagComponent>();
    }
    bar.RemoveComponent<HealthBarComponent>();
    pool->ReleaseHPBar(bar);
}

// Each hit asks for the bar again, and all units of a container share the fault.
void HealthBarsManagerSystem::ReportMissingPlace(const Entity& unit) {
    if (reportedContainers.insert(unit.GetContainerIndex()).second)
        VOSKDebug::LogError("the view of " + unit.ID + " has no HealthBarPlaceMonoComponent");
}

}   // namespace Systems
