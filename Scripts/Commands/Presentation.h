// The camera, effects and animations.
#pragma once

#include "framework/core/Names.h"

#include <cstdint>

#include <glm/vec3.hpp>

namespace engine {
struct Skin;
}

namespace VOSKFramework::Core {
class Entity;
}

namespace Commands {

/// [Camera] To the camera: follow this entity, or stand still if it is null.
struct SetFollowTargetCommand {
    Entity* Target = nullptr;
};

/// [FX, Global] To the world: play a pooled effect once at a position.
struct SpawnFXToCoordCommand {
    std::int32_t FXId = 0;   // an FXIdentifier
    glm::vec3 Coord{0};
};

/// [Animation] To an entity: its view plays all tween scenarios of this name.
struct PlayAnimationCommand {
    std::int32_t AnimationId = 0;   // an ActionIdentifier
};

/// [Animation, Enemy] To an enemy: play the skeletal animation with this AnimationIdentifier.
struct SetAnimationCommand {
    std::int32_t AnimationId = 0;
};

/// [Animation] To an entity: set a bool parameter of its view's animator. Index is an Animator::ParameterId.
struct BoolAnimationCommand {
    std::int32_t Index = 0;
    bool Value = false;
    bool ForceSet = false;
};

/// [Animation] To an entity: ease a float parameter of its view's animator to the value, over about Damp seconds.
struct FloatAnimationCommand {
    std::int32_t Index = 0;
    float Value = 0, Damp = 0;
    bool ForceSet = false;
};

/// [Animation] Names a value for an int parameter of an animator. No system reacts to it.
struct IntAnimationCommand {
    std::int32_t Index = 0;
    std::int32_t Value = 0;
    bool ForceSet = false;
};

/// [Animation] To an entity: fire a trigger of its view's animator. Index is an Animator::ParameterId.
struct TriggerAnimationCommand {
    std::int32_t Index = 0;
};

/// [Animation, Skin] To an entity: put this skin on the skeleton of its view.
struct SetSkinCommand {
    const engine::Skin* Skin = nullptr;
};

}   // namespace Commands
