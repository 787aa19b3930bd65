#pragma once

#include "framework/core/Component.h"

namespace Components {

/// [Battle, Tag] Stands on the game logic while the battle is open and road is left: enemies come, and the tower rolls.
class BattleInProgressGlobalTagComponent final : public BaseComponent, public IWorldSingleComponent {};

/// [Battle, Tag] Marks the scenery, shots and drops that the location's reset destroys.
class RemoveAfterBattleTagComponent final : public BaseComponent {};

/// [GameLogic, Tag] Stops game time for as long as its entity lives. The pause window carries it.
class GamePauseLockerTagComponent final : public BaseComponent {};

}   // namespace Components
