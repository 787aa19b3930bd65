/*
 * Decodes a sound file into samples through SDL_mixer and derives its length from their size in
 * bytes.
 */
#include "engine/audio/SoundClip.h"

#include "foundation/Files.h"

#include <SDL.h>
#include <SDL_mixer.h>

namespace engine {

void SoundClip::ReadFile(const std::filesystem::path& file, const foundation::Where& where) {
    device.emplace();
    const std::string content = foundation::ReadFile(file);
    // The stream reads from `content` without copying it, so both must last until the decoding is
    // done.
    SDL_RWops* stream = SDL_RWFromConstMem(content.data(), static_cast<int>(content.size()));
    samples = Mix_LoadWAV_RW(stream, 0);
    if (stream) SDL_RWclose(stream);   // SDL_mixer would leak the stream on failure
    if (!samples) where.Fail("can't be played: " + std::string(SDL_GetError()));
}

// Members are destroyed after this body, so the samples are freed while `device` still holds the
// sound device.
SoundClip::~SoundClip() { Mix_FreeChunk(samples); }

float SoundClip::Length() const {
    // A second takes 44100 * 2 * 2 = 176400 bytes, so 352800 bytes last 2 seconds.
    return static_cast<float>(samples->alen) /
           static_cast<float>(SoundDevice::frequency * SoundDevice::channels * SoundDevice::bytesPerSample);
}

}   // namespace engine
