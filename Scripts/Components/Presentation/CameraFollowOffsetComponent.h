#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <glm/vec3.hpp>
#include <vector>

namespace Components {

class FieldInfoComponent;

// Where the main camera stands from what it follows, in each state of the game.
class CameraFollowOffsetComponent final : public BaseComponent {
public:
    struct GameStateToOffset {
        static FieldTable Fields();
        GameStateIdentifier GameStateId;
        glm::vec3 Offset{0};
    };

    static FieldTable Fields();
    glm::vec3 GetOffset(std::int32_t gameState) const;   // none for a state that isn't listed

    // Puts the tower near the left edge of the battle.
    void UpdateOffsetForBattleCamera(const Runhost::Actor& tower, const FieldInfoComponent& field);

private:
    std::vector<GameStateToOffset> gameStateToOffsets;
    float towerBattleOffset = 0.3f;   // room left of the tower, as a share of how far it reaches to the left
};

}   // namespace Components
