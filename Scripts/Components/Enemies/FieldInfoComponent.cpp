#include "Scripts/Components/Enemies/FieldInfoComponent.h"

#include "engine/render/SpriteRenderer.h"
#include "foundation/Fields.h"
#include "framework/engine-binding/actors/Actor.h"

#include <algorithm>

namespace Components {

FieldTable SpawnPointContainer::Fields() {
    return foundation::TableOf<&SpawnPointContainer::Identifier, &SpawnPointContainer::LineRatio>();
}

FieldTable FieldInfoComponent::Fields() {
    return foundation::TableOf<&FieldInfoComponent::groundSpawnLine, &FieldInfoComponent::towerSpawnOffset,
                               &FieldInfoComponent::towerSpawnYRation>();
}

float FieldInfoComponent::HeightOn(const Bounds& strip, float ratio) const {
    return glm::mix(strip.min.y, strip.max.y, std::clamp(ratio, 0.0f, 1.0f));
}

float FieldInfoComponent::GetGroundY(std::int32_t roadLine) const {
    const auto found = std::ranges::find(groundSpawnLine, roadLine,
                                         [](const SpawnPointContainer& line) { return line.Identifier.Id; });
    return found == groundSpawnLine.end() ? 0 : HeightOn(FieldBounds, found->LineRatio);
}

glm::vec3 FieldInfoComponent::GetTowerPosition(const Runhost::Actor& tower) const {
    return {BoundsOfSprites(tower).Centre().x + LeftTopCorner.x + FieldBounds.Size().x * towerSpawnOffset,
            HeightOn(FieldBounds, towerSpawnYRation), 0};
}

Bounds BoundsOfSprites(const Runhost::Actor& actor) {
    const glm::vec2 place = actor.GetTransform().Position();
    Bounds bounds{place, place};
    for (const SpriteRenderer* const sprite : actor.Object().GetAllBelow<SpriteRenderer>(Search::ActiveOnly)) {
        const Bounds drawn = sprite->WorldBounds();
        bounds.Include(drawn.min);
        bounds.Include(drawn.max);
    }
    return bounds;
}

}   // namespace Components
