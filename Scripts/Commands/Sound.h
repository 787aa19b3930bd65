// All of these are global.
#pragma once

#include "foundation/Guid.h"

namespace engine {
class SoundClip;
}

namespace Commands {

enum class SoundType { Default, FX, Music };

/// [Audio] Plays a clip on a free audio source, unless the player has switched the sound off.
struct PlaySoundCommand {
    foundation::Guid Owner;
    const engine::SoundClip* Clip = nullptr;
    SoundType AudioType = SoundType::Default;
    bool IsRepeatable = false;
};

/// [Audio] Fades out the clip that this owner has started.
struct StopSoundCommand {
    foundation::Guid Owner;
    const engine::SoundClip* Clip = nullptr;
};

/// [Sound] Carries the player's sound switch from the pause and settings windows.
struct UpdateSoundOptionsCommand {
    bool IsSoundOn = false;
};

struct ChangeVolumeCommand {
    bool IsMusic = false;
    float Volume = 0;
};

}   // namespace Commands
