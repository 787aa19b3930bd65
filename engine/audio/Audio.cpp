#include "engine/audio/Audio.h"

#include <SDL_mixer.h>

namespace engine {

Audio::Audio() {
    Mix_AllocateChannels(0);
    // The mixer adds channels and clips their sum. Half the volume leaves room for the dozen sounds of a full battle.
    Mix_MasterVolume(MIX_MAX_VOLUME / 2);
}

Audio::~Audio() { Mix_HaltChannel(-1); }

void Audio::SetPaused(bool isPaused) { isPaused ? Mix_Pause(-1) : Mix_Resume(-1); }

int Audio::TakeChannel() {
    if (freeChannels.empty()) {
        const int count = Mix_AllocateChannels(-1);
        Mix_AllocateChannels(count + 1);
        return count;
    }
    const int channel = freeChannels.back();
    freeChannels.pop_back();
    return channel;
}

}   // namespace engine
