#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <glm/vec3.hpp>
#include <vector>

namespace Components {

class FieldInfoComponent;

/// [Camera] The main camera's offset from its target in each game state, read by CameraFollowSystem.
class CameraFollowOffsetComponent final : public BaseComponent {
public:
    struct GameStateToOffset {
        static FieldTable Fields();
        GameStateIdentifier GameStateId;
        glm::vec3 Offset{0};
    };

    static FieldTable Fields();
    glm::vec3 GetOffset(std::int32_t gameState) const;   // zero for a state that isn't listed

    // Puts the tower near the left edge of the battle.
    void UpdateOffsetForBattleCamera(const Runhost::Actor& tower, const FieldInfoComponent& field);

private:
    std::vector<GameStateToOffset> gameStateToOffsets;
    float towerBattleOffset = 0.3f;   // the margin left of the tower, as a share of the tower's extent to the left
};

}   // namespace Components
