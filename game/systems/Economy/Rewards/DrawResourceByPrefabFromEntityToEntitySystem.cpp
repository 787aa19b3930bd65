/*
 * Shows a reward as icons that fly from one entity's view to another's. The command splits the
 * amount among new icons in resources; each update then moves them and lands the ones in
 * removeQueue.
 */
#include "game/systems/Economy/Rewards/DrawResourceByPrefabFromEntityToEntitySystem.h"

#include "engine/scene/Scene.h"
#include "framework/core/EntityManager.h"

namespace Systems {

namespace {

glm::vec3 PositionOrOrigin(const SceneObject* view) { return view ? view->GetTransform().Position() : glm::vec3(0); }

}   // namespace

void DrawResourceByPrefabFromEntityToEntitySystem::CommandReact(const DrawGlobalResourceRewardCommand& command) {
    const GlobalResourceRewardCommand& reward = command.GlobalResourceRewardCommand;
    if (reward.Amount <= 0) return;
    const glm::vec3 start = PositionOrOrigin(ViewObjectOf(reward.From));
    SceneObject* const target = ViewObjectOf(reward.To);
    const int amount = AmountPerIcon(reward.Amount, 1, resources.size());
    // No icon can carry a share, so the whole amount goes to the counter widget at once.
    if (amount == 0) return EntityManager::Command(UpdateVisualRewardCounterCommand{reward.CounterID, reward.Amount});

    // A reward of 10 at 4 per icon makes icons of 4, 4 and 2, so the shares add up exactly.
    for (int left = reward.Amount; left > 0; left -= amount) {
        SceneObject& view = Scene::Current().Instantiate(*iconView->ViewReference, start);
        // The target's present position is stored as well, in case the target vanishes during the
        // flight.
        resources.push_back(
            {{&view, reward.CounterID, std::min(left, amount)}, start, target, PositionOrOrigin(target)});
    }
}

void DrawResourceByPrefabFromEntityToEntitySystem::UpdateLocal() {
    AdvanceIcons(resources, removeQueue, [this](const MoveResourceContext& icon) {
        // Follows a moving target while it exists, then heads for the stored position.
        return icon.MoveTowards(icon.Target ? icon.Target->GetTransform().Position() : icon.AlternativeTargetPosition,
                                *path);
    });
    for (const MoveResourceContext& icon : removeQueue) icon.Land();
}

}   // namespace Systems
