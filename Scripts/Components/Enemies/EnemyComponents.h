#pragma once

#include "framework/core/Component.h"

namespace Components {

/// [Enemy, Tag] Marks what the tower's weapons aim at: monsters and fortresses alike.
class EnemyTagComponent final : public BaseComponent {};

/// [Enemy, Fortress, Tag] Tells a fortress from the monsters, for the spawner and the stage bar.
class FortressTagComponent final : public BaseComponent {};

// Marks the fortress whose fall wins the location.
class LastFortressTagComponent final : public BaseComponent {};

}   // namespace Components
