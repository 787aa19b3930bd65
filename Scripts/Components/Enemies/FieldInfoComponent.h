#pragma once

#include "engine/scene/Bounds.h"
#include "engine/scene/Layers.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/actors/IHaveActor.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <vector>

#include <glm/vec3.hpp>

namespace Components {

struct SpawnPointData {
    std::int32_t RoadLineId = 0;
    int SortingOrder = 0, Layer = 0;
    glm::vec3 Position{0};   // for a camera at the origin
};

// One line of the field on which enemies appear.
struct SpawnPointContainer {
    static FieldTable Fields();
    SpawnPointData GetData() const { return {Identifier.Id, SortingOrder, Layer}; }

    RoadLineIdentifier Identifier;
    int SortingOrder = 0;
    float LineRatio = 0;   // from the bottom of its strip, 0, to the top, 1
    engine::Layer Layer;
};

/// [Location, Spawn] Where the battle takes place: what the main camera saw when the field was made, and the lines on
/// which the tower and its enemies stand. It is made anew with each location, so readers look it up each time.
class FieldInfoComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();

    SpawnPointData GetRandomSpawnPosition(std::int32_t spawnPointType) const;   // all zero for an unknown type
    SpawnPointData GetRandomGroundSpawnPoint() const { return RandomPointOn(groundSpawnLine, FieldBounds); }
    SpawnPointData GetRandomAirSpawnPoint() const { return RandomPointOn(airSpawnLine, AirBounds); }
    SpawnPointData GetFortressSpawnPoint() const { return PointOn(fortressSpawnLine, FieldBounds); }
    SpawnPointData GetMiniBossSpawnPoint() const { return PointOn(miniBossSpawnLine, FieldBounds); }

    float GetGroundY(std::int32_t roadLine) const;                   // 0 for an unknown line
    glm::vec3 GetTowerPosition(const Runhost::Actor& tower) const;   // for a tower that still stands at the origin

    glm::vec2 Center{0}, LeftTopCorner{0}, RightBottomCorner{0};
    Bounds CameraToWorldsBounds;
    Bounds FieldBounds;       // the strip of ground
    Bounds AirBounds;         // the strip above the ground
    float AirTopMargin = 0;   // how far below the screen's top the air strip ends, to keep flyers clear of the HUD

private:
    float HeightOn(const Bounds& strip, float ratio) const;
    SpawnPointData PointOn(const SpawnPointContainer& line, const Bounds& strip) const;
    SpawnPointData RandomPointOn(const std::vector<SpawnPointContainer>& lines, const Bounds& strip) const;

    float screenOffsetX = 0.5f;   // how far beyond the screen's right edge enemies appear
    std::vector<SpawnPointContainer> groundSpawnLine, airSpawnLine;
    SpawnPointContainer fortressSpawnLine;
    SpawnPointContainer miniBossSpawnLine;   // must name a ground line, or mini-bosses walk in the air
    float towerSpawnOffset = 0.31f;          // from the left, as a share of the field's width
    float towerSpawnYRation = 0.31f;         // from the bottom, as a share of the field's height
};

// What the sprites of an actor take up, together with the point where it stands.
Bounds BoundsOfSprites(const Runhost::Actor& actor);

}   // namespace Components
