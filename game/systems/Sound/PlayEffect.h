#pragma once

#include "engine/audio/SoundClip.h"

namespace Systems {

// Sends the PlaySoundCommand for an effect, unless the game is muted or that clip has only just started: a crowd that
// falls in one frame is no louder than one monster. Null plays nothing.
void PlayEffect(const engine::SoundClip* clip);

}   // namespace Systems
