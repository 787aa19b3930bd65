// What is to be seen.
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

// To the camera: it goes along with this entity, or stays when there is none.
struct SetFollowTargetCommand {
    Entity* Target = nullptr;
};

// To the world: shows an effect there, once.
struct SpawnFXToCoordCommand {
    std::int32_t FXId = 0;   // an FXIdentifier
    glm::vec3 Coord{0};
};

// To an entity: its view plays all tween scenarios of this name.
struct PlayAnimationCommand {
    std::int32_t AnimationId = 0;   // an ActionIdentifier
};

// To an enemy: it plays this one, by the id of its AnimationIdentifier.
struct SetAnimationCommand {
    std::int32_t AnimationId = 0;
};

// To an entity whose view has an animator: a parameter of that, by Animator::ParameterId.
struct BoolAnimationCommand {
    std::int32_t Index = 0;
    bool Value = false;
    bool ForceSet = false;
};
struct TriggerAnimationCommand {
    std::int32_t Index = 0;
};

// To an entity with a skeleton.
struct SetSkinCommand {
    const engine::Skin* Skin = nullptr;
};

}   // namespace Commands
