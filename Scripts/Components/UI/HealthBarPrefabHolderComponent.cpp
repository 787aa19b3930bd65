/*
 * Keeps health bars in a stack so that units can reuse them. A bar is created hidden, shown when
 * it is taken, then hidden and put back on top when it is released. New bars are parented to
 * whatever HPBarCanvas holds at that moment.
 */
#include "Scripts/Components/UI/HealthBarPrefabHolderComponent.h"

#include "engine/scene/Scene.h"
#include "foundation/Fields.h"
#include "framework/engine-binding/components/CanvasGroupProviderComponent.h"

namespace Components {

namespace {

constexpr int pooledBars = 100;

// Works through alpha alone and leaves the object's active state as it is. Without a canvas group
// nothing changes.
Entity& SetVisible(Entity& bar, bool isVisible) {
    if (CanvasGroup* const group = bar.GetOrAddComponent<CanvasGroupProviderComponent>().Get())
        group->alpha = isVisible ? 1 : 0;
    return bar;
}

}   // namespace

FieldTable HealthBarPrefabHolderComponent::Fields() {
    return foundation::TableOf<&HealthBarPrefabHolderComponent::UIActor>();
}

void HealthBarPrefabHolderComponent::InitOnDemand() {
    for (int count = 0; count < pooledBars; ++count) hpBarPool.emplace_back(&GetHPBar());
}

Entity& HealthBarPrefabHolderComponent::GetFromPool() {
    Entity* bar = nullptr;
    // Handles of dead bars are dropped on the way. The pop also runs after a hit, which takes the
    // returned bar off the stack.
    for (; !bar && !hpBarPool.empty(); hpBarPool.pop_back()) bar = hpBarPool.back().Get();
    return SetVisible(bar ? *bar : GetHPBar(), true);
}

void HealthBarPrefabHolderComponent::ReleaseHPBar(Entity& bar) {
    if (Core::IsAlive(&bar)) hpBarPool.emplace_back(&SetVisible(bar, false));
}

Entity& HealthBarPrefabHolderComponent::GetHPBar() const {
    auto& actor = *Scene::Current().Instantiate(*UIActor, HPBarCanvas.get()).Get<Runhost::UIActor>();
    actor.InitWithContainer();
    return SetVisible(*actor.Entity(), false);
}

}   // namespace Components
