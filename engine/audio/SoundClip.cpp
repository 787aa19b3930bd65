#include "engine/audio/SoundClip.h"

#include "foundation/Files.h"
#include "foundation/Log.h"

#include <SDL.h>
#include <SDL_mixer.h>

namespace engine {

namespace {

constexpr int frequency = 44100, channels = 2, bytesPerSample = 2;

// Fixed, so that SDL_mixer counts each further opening instead of starting afresh.
bool Open() { return Mix_OpenAudioDevice(frequency, AUDIO_S16SYS, channels, 1024, nullptr, 0) == 0; }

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

void SoundClip::ReadFile(const std::filesystem::path& file, const foundation::Where& where) {
    device.emplace();
    const std::string content = foundation::ReadFile(file);
    SDL_RWops* stream = SDL_RWFromConstMem(content.data(), static_cast<int>(content.size()));
    samples = Mix_LoadWAV_RW(stream, 0);
    if (stream) SDL_RWclose(stream);   // SDL_mixer forgets to, where it fails
    if (!samples) where.Fail("can't be played: " + std::string(SDL_GetError()));
}

SoundClip::~SoundClip() { Mix_FreeChunk(samples); }

float SoundClip::Length() const {
    return static_cast<float>(samples->alen) / static_cast<float>(frequency * channels * bytesPerSample);
}

}   // namespace engine
