// Mixes what the sources play. Each enabled source has a channel of its own.
#pragma once

#include "engine/audio/SoundDevice.h"
#include "foundation/Reachable.h"

#include <vector>

namespace engine {

class Audio : public foundation::Reachable<Audio> {
public:
    Audio();
    ~Audio();

    void SetPaused(bool isPaused);   // follows the application's pause

    int TakeChannel();
    void GiveBack(int channel) { freeChannels.push_back(channel); }

private:
    SoundDevice device;
    std::vector<int> freeChannels;
};

}   // namespace engine
