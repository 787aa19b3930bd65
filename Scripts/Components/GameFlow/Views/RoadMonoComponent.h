// The ground of a location's scenery.
#pragma once

#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <vector>

namespace Components {

class GroundTagMonoComponent final : public BehaviourOf<GroundTagMonoComponent> {};
class GroundForBulletsTagMonoComponent final : public BehaviourOf<GroundForBulletsTagMonoComponent> {};

// Names the sprite whose bounds are the strip of ground on which the road lines lie.
class FieldViewMonoComponent final : public BehaviourOf<FieldViewMonoComponent> {
public:
    static FieldTable Fields();
    engine::SpriteRenderer* SpriteRenderer() const { return fieldRenderer.get(); }

private:
    Link<engine::SpriteRenderer> fieldRenderer;
};

struct RoadContainer {
    static FieldTable Fields();
    Link<SceneObject> RoadTransform;
    RoadLineIdentifier Identifier;
};

// Holds the ground collider of each road line, for FieldSystem to move to the line's height.
class RoadMonoComponent final : public BehaviourOf<RoadMonoComponent> {
public:
    static FieldTable Fields();
    void SetRoadY(std::int32_t id, float y);
    std::vector<RoadLineIdentifier> AvailableRoads;

private:
    std::vector<RoadContainer> roadContainers;
};

}   // namespace Components
