/*
 * Keeps the blocks of the tower in order and answers questions about those that still live. A dead
 * block can stay in the list until it is removed, so the queries check each entry before they use
 * it.
 */
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"

#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <limits>

namespace Components {

void TowerBlocksHolderComponent::AddBlock(Entity& block) {
    const auto isHero = [](const Entity* entity) { return entity && entity->ContainsMask<HeroTagComponent>(); };
    // With A, B and the hero in the column, a new C goes in before the last entry: A, B, C, hero.
    // The hero himself goes to the end.
    const bool isUnderHero = !isHero(&block) && !Blocks.empty() && isHero(Blocks.back().Get());
    Blocks.insert(Blocks.end() - (isUnderHero ? 1 : 0), &block);
}

void TowerBlocksHolderComponent::RemoveBlock(Entity& block) {
    const auto found = std::ranges::find(Blocks, &block, &AliveEntity::Get);
    // A block that is not in the column is ignored.
    if (found != Blocks.end()) Blocks.erase(found);
}

int TowerBlocksHolderComponent::GetTowerHp() const {
    double hp = 0;   // a sheet may give the blocks more health together than an int holds
    for (const AliveEntity& block : Blocks)
        if (const auto* const health = block.IsAlive() ? block.Entity->GetComponent<HealthComponent>() : nullptr)
            hp += std::trunc(health->Value());
    constexpr double most = std::numeric_limits<int>::max();
    // Converting a double that an int cannot hold is undefined, so the sum is clamped first.
    return static_cast<int>(std::clamp(hp, -most, most));
}

Entity* TowerBlocksHolderComponent::GetClosestPart(const glm::vec3& from) const {
    Entity* closest = nullptr;
    float leastDistance = 0;
    for (const AliveEntity& block : Blocks) {
        if (!block.IsAlive()) continue;
        const float distance = glm::distance(from, GetPosition(*block.Entity));
        // An equal distance does not replace the earlier find, which lies lower.
        if (closest && distance >= leastDistance) continue;
        closest = block.Entity;
        leastDistance = distance;
    }
    return closest;
}

}   // namespace Components
