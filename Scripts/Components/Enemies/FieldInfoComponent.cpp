/*
 * Works out where things appear on the battlefield. A spawn type selects a configured line, whose
 * ratio is turned into a height on a strip of the field, just as the tower and road heights are.
 * Horizontal places are measured from the field's corners.
 */
#include "Scripts/Components/Enemies/FieldInfoComponent.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/render/SpriteRenderer.h"
#include "foundation/Fields.h"
#include "foundation/Random.h"
#include "framework/engine-binding/actors/Actor.h"

#include <algorithm>

namespace Components {

FieldTable SpawnPointContainer::Fields() {
    return foundation::TableOf<&SpawnPointContainer::Identifier, &SpawnPointContainer::SortingOrder,
                               &SpawnPointContainer::LineRatio, &SpawnPointContainer::Layer>();
}

FieldTable FieldInfoComponent::Fields() {
    return foundation::TableOf<&FieldInfoComponent::screenOffsetX, &FieldInfoComponent::groundSpawnLine,
                               &FieldInfoComponent::airSpawnLine, &FieldInfoComponent::fortressSpawnLine,
                               &FieldInfoComponent::miniBossSpawnLine, &FieldInfoComponent::towerSpawnOffset,
                               &FieldInfoComponent::towerSpawnYRation, &FieldInfoComponent::AirTopMargin>();
}

float FieldInfoComponent::HeightOn(const Bounds& strip, float ratio) const {
    // On a strip from -2 to 6, a ratio of 0.25 gives 0. The clamp keeps the result on the strip,
    // so a ratio of 1.5 gives 6.
    return glm::mix(strip.min.y, strip.max.y, std::clamp(ratio, 0.0f, 1.0f));
}

SpawnPointData FieldInfoComponent::GetRandomSpawnPosition(std::int32_t spawnPointType) const {
    switch (spawnPointType) {
        case Identifiers::GroundSpawnPoint:
            return GetRandomGroundSpawnPoint();
        case Identifiers::AirSpawnPoint:
            return GetRandomAirSpawnPoint();
        case Identifiers::FortressSpawnPoint:
            return GetFortressSpawnPoint();
        case Identifiers::MiniBossSpawnPoint:
            return GetMiniBossSpawnPoint();
        default:
            // An unknown type yields a default point rather than an error.
            return {};
    }
}

SpawnPointData FieldInfoComponent::PointOn(const SpawnPointContainer& line, const Bounds& strip) const {
    SpawnPointData point = line.GetData();
    // The line supplies the other data, and only the position is computed here. A positive offset
    // puts it beyond the right edge.
    point.Position = {RightBottomCorner.x + screenOffsetX, HeightOn(strip, line.LineRatio), 0};
    return point;
}

SpawnPointData FieldInfoComponent::RandomPointOn(const std::vector<SpawnPointContainer>& lines,
                                                 const Bounds& strip) const {
    // Without lines there is nothing to draw from, so a default line is used and the point still
    // lies at the right edge.
    if (lines.empty()) return PointOn({}, strip);
    // The upper bound is left out of the draw, so three lines give index 0, 1 or 2.
    return PointOn(lines[static_cast<std::size_t>(foundation::Random::Range(0, static_cast<int>(lines.size())))],
                   strip);
}

float FieldInfoComponent::GetGroundY(std::int32_t roadLine) const {
    const auto found = std::ranges::find(groundSpawnLine, roadLine,
                                         [](const SpawnPointContainer& line) { return line.Identifier.Id; });
    // A road line that isn't configured gives height 0, which a caller can't tell from a real
    // height of 0.
    return found == groundSpawnLine.end() ? 0 : HeightOn(FieldBounds, found->LineRatio);
}

glm::vec3 FieldInfoComponent::GetTowerPosition(const Runhost::Actor& tower) const {
    // The sprite centre is in world space, so the tower's current position enters the result. With
    // a centre at 1, a left edge at -10, a width of 20 and an offset of 0.1, x is 1 - 10 + 2 = -7.
    return {BoundsOfSprites(tower).Centre().x + LeftTopCorner.x + FieldBounds.Size().x * towerSpawnOffset,
            HeightOn(FieldBounds, towerSpawnYRation), 0};
}

Bounds BoundsOfSprites(const Runhost::Actor& actor) {
    const glm::vec2 place = actor.GetTransform().Position();
    // Starting from the actor's own position gives an actor without active sprites an empty box
    // there. It also means that the box always contains that position, even if the sprites are
    // drawn to one side.
    Bounds bounds{place, place};
    for (const SpriteRenderer* const sprite : actor.Object().GetAllBelow<SpriteRenderer>(Search::ActiveOnly)) {
        const Bounds drawn = sprite->WorldBounds();
        bounds.Include(drawn.min);
        bounds.Include(drawn.max);
    }
    return bounds;
}

}   // namespace Components
