/*
 * Answers the three questions of the queued flight base for a reward that ends at a counter's
 * widget: what to aim at, how an icon sets out, and where it is in a frame. The base calls
 * FindTarget once for a reward, PlanFlight for each of its icons, and Advance in each later frame.
 */
#include "game/systems/Economy/Rewards/DrawResourceByPrefabFromEntityToUIEntitySystem.h"

#include "Scripts/Components/UI/CounterWidgetComponents.h"
#include "Scripts/Components/UI/Views/Access/UIAccessMonoComponent.h"
#include "foundation/Random.h"

namespace Systems {

SceneObject* DrawResourceByPrefabFromEntityToUIEntitySystem::FindTarget(
    const GlobalResourceRewardCommand& reward) const {
    // Without a widget, null makes the base show the amount at once. A widget without an icon
    // image leaves the view of the reward's target to aim at.
    const SceneObject* const widget = ViewObjectOf(FindCounterWidget(*Owner->World, reward.CounterID));
    if (!widget || !reward.To.IsAlive()) return nullptr;
    const auto* const parts = widget->Get<UIAccessMonoComponent>();
    Image* const icon = parts ? parts->GetImage(Identifiers::Icon) : nullptr;
    return icon ? &icon->Object() : ViewObjectOf(reward.To);
}

MoveResourceContext DrawResourceByPrefabFromEntityToUIEntitySystem::PlanFlight(const FlyingIcon& icon,
                                                                               const glm::vec3& start,
                                                                               SceneObject& target) const {
    MoveResourceContext flight{icon, start, &target, target.GetTransform().Position()};
    if (path->IsStartPositionRandom())
        flight.StartPosition += glm::vec3(foundation::Random::InsideUnitCircle() * path->PositionRandomRadius(), 0);
    // Each icon draws its own delay, so the icons of one reward spread out in time.
    flight.Delay = foundation::Random::Range(0.0f, path->Delay());
    return flight;
}

// The widget stands on a canvas and the camera moves, so the target's point on the field changes with each frame.
bool DrawResourceByPrefabFromEntityToUIEntitySystem::Advance(MoveResourceContext& icon) const {
    const glm::vec3 pixel = icon.Target ? icon.Target->GetTransform().Position() : icon.AlternativeTargetPosition;
    // Only x and y come from the screen. The icon keeps the z that it started with.
    return icon.MoveTowards({glm::vec2(camera->ScreenToWorld(pixel)), icon.StartPosition.z}, *path);
}

}   // namespace Systems
