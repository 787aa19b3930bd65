#include "Scripts/Components/Weapons/LaserComponents.h"

#include "Scripts/Components/Weapons/LaserLineMonoComponent.h"
#include "engine/scene/Scene.h"
#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable LaserVisualSettings::Fields() {
    return foundation::TableOf<&LaserVisualSettings::Identifier, &LaserVisualSettings::LaserThickness,
                               &LaserVisualSettings::PulseTime>();
}

FieldTable LaserAnimationSettingsComponent::Fields() {
    return foundation::TableOf<&LaserAnimationSettingsComponent::laserVisualSettings,
                               &LaserAnimationSettingsComponent::defaultSettings>();
}

const LaserVisualSettings& LaserAnimationSettingsComponent::GetSettings(std::int32_t visualStyle) const {
    const auto found = std::ranges::find(laserVisualSettings, visualStyle, &LaserVisualSettings::Identifier);
    return found == laserVisualSettings.end() ? defaultSettings : *found;
}

FieldTable LaserFxPrefabHolderComponent::Fields() {
    return foundation::TableOf<&LaserFxPrefabHolderComponent::laserFxActor>();
}

Entity& LaserFxPrefabHolderComponent::Make() const {
    auto& actor = *Scene::Current().Instantiate(*laserFxActor).Get<Runhost::Actor>();
    actor.InitWithContainer();
    return *actor.Entity();
}

void LaserFxPrefabHolderComponent::InitOnDemand() {
    for (int i = 0; i < 10; ++i) ReleaseLaserFx(Make());
}

Entity& LaserFxPrefabHolderComponent::GetFromPool() {
    while (!laserFxPool.empty()) {
        const AliveEntity laserFx = laserFxPool.back();
        laserFxPool.pop_back();
        if (laserFx.IsAlive()) return *laserFx.Entity;
    }
    return Make();
}

void LaserFxPrefabHolderComponent::ReleaseLaserFx(Entity& laserFx) {
    if (!IsAlive(&laserFx)) return;
    laserFxPool.emplace_back(&laserFx);
    laserFx.GetOrAddComponent<LaserLineMonoComponentProviderComponent>().Get()->ShowLine(false);
}

}   // namespace Components
