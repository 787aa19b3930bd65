/*
 * Looks up the camera offset for a game state, and recomputes the battle state's offset from the
 * tower's sprites and the field's size. The result overwrites the listed entry, so later GetOffset
 * calls return it.
 */
#include "Scripts/Components/Presentation/Camera/CameraFollowOffsetComponent.h"

#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable CameraFollowOffsetComponent::GameStateToOffset::Fields() {
    return foundation::TableOf<&GameStateToOffset::GameStateId, &GameStateToOffset::Offset>();
}

FieldTable CameraFollowOffsetComponent::Fields() {
    return foundation::TableOf<&CameraFollowOffsetComponent::gameStateToOffsets,
                               &CameraFollowOffsetComponent::towerBattleOffset>();
}

glm::vec3 CameraFollowOffsetComponent::GetOffset(std::int32_t gameState) const {
    const auto found = std::ranges::find(gameStateToOffsets, gameState,
                                         [](const GameStateToOffset& entry) { return entry.GameStateId.Id; });
    return found == gameStateToOffsets.end() ? glm::vec3(0) : found->Offset;
}

// With the tower at x = 0, its sprites starting at -2, the field's centre at 10 and its left
// corner at 4, reach is 2 and halfView is 6. A margin of 0.3 gives 6 - 2 * 1.3 = 3.4. A view of
// that half width, centred 3.4 right of the tower, starts at -2.6, which is 0.6 left of the
// sprites.
void CameraFollowOffsetComponent::UpdateOffsetForBattleCamera(const Runhost::Actor& tower,
                                                              const FieldInfoComponent& field) {
    const float reach = tower.GetTransform().Position().x - BoundsOfSprites(tower).min.x;
    const float halfView = field.Center.x - field.LeftTopCorner.x;
    // Only entries already listed for the battle state change; none is added.
    for (GameStateToOffset& entry : gameStateToOffsets)
        if (entry.GameStateId == Identifiers::BattleState)
            entry.Offset = {halfView - reach * (1 + towerBattleOffset), 0, 0};
}

}   // namespace Components
