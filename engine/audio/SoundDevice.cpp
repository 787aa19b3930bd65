#include "engine/audio/SoundDevice.h"

#include "foundation/Log.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <chrono>
#include <future>
#include <thread>
#include <utility>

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
    // Closing the device waits for the sound server. One that hangs must not keep the game from ending.
    std::packaged_task<void()> close([] {
        Mix_CloseAudio();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    });
    const std::future<void> closed = close.get_future();
    std::thread closing(std::move(close));
    closed.wait_for(std::chrono::seconds(3)) == std::future_status::ready ? closing.join() : closing.detach();
}

}   // namespace engine
