#pragma once

#include "framework/core/Component.h"

namespace Components {

/// [Sound, Player] The player's sound switch, which is saved, and the two volumes, which are not.
class SoundVolumeComponent final : public BaseComponent, public IWorldSingleComponent, public ISavebleComponent {
public:
    static FieldTable Fields();
    float MusicVolume = 0.6f, SoundVolume = 1;
    bool IsSoundOn = false;
};

// Mutes the game for as long as any entity carries it, as during an advertisement.
class SoundLockerTagComponent final : public BaseComponent {};

}   // namespace Components
