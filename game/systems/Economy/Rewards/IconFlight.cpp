/*
 * Times, places and ends the flights of reward icons, and works out their size and starting point.
 * When a reward is requested, DropPointOf and AmountPerIcon decide whether and with how many icons
 * it flies. In each frame PassTime then counts the delay down before MoveTowards places the icon,
 * and Land ends the flight.
 */
#include "game/systems/Economy/Rewards/IconFlight.h"

#include "Scripts/Components/Economy/Views/ResourceDropPointMonoComponent.h"
#include "foundation/Clock.h"
#include "framework/core/EntityManager.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"

#include <algorithm>

#include <glm/common.hpp>

namespace Systems {

bool FlyingIcon::PassTime() {
    if (Delay > 0) {
        // The frame that uses up the delay does not move the icon, and its surplus is lost: a
        // delay of 0.01 in a frame of 0.016 ends at -0.006, with CurrentTime still 0.
        Delay -= foundation::Clock::DeltaTime();
        return false;
    }
    CurrentTime += foundation::Clock::DeltaTime();
    return true;
}

void FlyingIcon::Land() const {
    // The view may be gone before the icon arrives. The amount is still reported, or the widget
    // would stay behind.
    if (Resource) Resource->Destroy();
    EntityManager::Command(UpdateVisualRewardCounterCommand{CounterID, Amount});
}

bool MoveResourceContext::MoveTowards(const glm::vec3& target, const DrawMoveConfigComponent& path) const {
    const float progress = path.ProgressAt(CurrentTime);
    Resource->GetTransform().SetPosition(
        path.IsControlledByCurves()
            ? path.DeviationCurvesCollections().GetValueByCurves(progress, StartPosition, target)
            : glm::mix(StartPosition, target, progress));
    return progress >= 1;
}

int AmountPerIcon(int reward, int capacity, std::size_t flying) {
    constexpr int mostIcons = 500;   // of one rule in flight
    const int room = mostIcons - static_cast<int>(flying);
    // Rounds up, so the icons never outnumber the room: a reward of 1200 with 400 icons in flight
    // has room for 100, and (1199 / 100) + 1 gives 12 for each.
    return room > 0 ? std::max((reward - 1) / room + 1, capacity) : 0;
}

SceneObject* ViewObjectOf(const AliveEntity& entity) {
    const Runhost::Actor* const actor = entity.IsAlive() ? AsActor(*entity.Entity) : nullptr;
    return actor ? &actor->Object() : nullptr;
}

std::optional<glm::vec3> DropPointOf(const AliveEntity& entity) {
    const SceneObject* const view = ViewObjectOf(entity);
    if (!view) return std::nullopt;
    const auto* const dropPoint = entity.Entity->GetComponent<ResourceDropPointProviderComponent>();
    if (!dropPoint) return view->GetTransform().Position();
    // A drop point component that points at nothing is an error, and does not fall back on the
    // entity's position.
    if (dropPoint->Get()) return dropPoint->Get()->GetTransform().Position();
    VOSKDebug::LogError("DropPoint is null");
    return std::nullopt;
}

}   // namespace Systems
