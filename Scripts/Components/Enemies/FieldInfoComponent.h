// Where the battle takes place: what the main camera saw when the field was made, and the lines on which things stand.
#pragma once

#include "engine/scene/Bounds.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/actors/IHaveActor.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <vector>

#include <glm/vec3.hpp>

namespace Components {

struct SpawnPointContainer {
    static FieldTable Fields();
    RoadLineIdentifier Identifier;
    float LineRatio = 0;   // from the bottom of its strip, 0, to the top, 1
};

class FieldInfoComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();

    float GetGroundY(std::int32_t roadLine) const;                   // 0 for a line that isn't there
    glm::vec3 GetTowerPosition(const Runhost::Actor& tower) const;   // for one that still stands at the origin

    glm::vec2 Center{0}, LeftTopCorner{0}, RightBottomCorner{0};
    Bounds CameraToWorldsBounds;
    Bounds FieldBounds;   // of the strip of ground
    Bounds AirBounds;     // above it

private:
    float HeightOn(const Bounds& strip, float ratio) const;

    std::vector<SpawnPointContainer> groundSpawnLine;
    float towerSpawnOffset = 0.31f;    // from the left, as a share of the field's width
    float towerSpawnYRation = 0.31f;   // from the bottom, of its height
};

// What the sprites of an actor take up, together with the point where it stands.
Bounds BoundsOfSprites(const Runhost::Actor& actor);

}   // namespace Components
