#include "engine/audio/SoundDevice.h"

#include "foundation/Log.h"

#include <SDL.h>
#include <SDL_mixer.h>

namespace engine {

namespace {

// The format is fixed, so that SDL_mixer counts references instead of reopening the device.
bool Open() {
    return Mix_OpenAudioDevice(SoundDevice::frequency, AUDIO_S16SYS, SoundDevice::channels, 1024, nullptr, 0) == 0;
}

}   // namespace

SoundDevice::SoundDevice() {
    SDL_InitSubSystem(SDL_INIT_AUDIO);
    if (Open()) return;
    foundation::Log::Warning("The game is silent, since no sound device opens: " + std::string(SDL_GetError()));
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    SDL_InitSubSystem(SDL_INIT_AUDIO);
    Open();
}

SoundDevice::~SoundDevice() {
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

}   // namespace engine
