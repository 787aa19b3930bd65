/*
 * Holds one mixer channel from enabling to disabling and plays the clip on it. The device is not
 * asked how far it has got: Play works out an end time on the unscaled clock, Stop sets it to
 * zero, and IsPlaying compares it with the present.
 */
#include "engine/audio/AudioSource.h"

#include "engine/audio/Audio.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"

#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

namespace engine {

using foundation::Clock;

foundation::FieldTable AudioSource::Fields() {
    return foundation::TableOf<&AudioSource::clip, foundation::Renamed<&AudioSource::isLooping, "loop">,
                               foundation::Within<&AudioSource::volume, 0, 1>>();
}

void AudioSource::OnEnabled() {
    channel = Audio::Current().TakeChannel();
    SetVolume(volume);
}

void AudioSource::OnDisabled() {
    // Stop needs the channel's number, so it comes before the exchange. With -1 in its place, Play
    // and SetVolume leave the mixer alone.
    Stop();
    Audio::Current().GiveBack(std::exchange(channel, -1));
}

void AudioSource::Play() {
    if (channel < 0) return;
    Stop();
    if (!clip) return;
    Mix_PlayChannel(channel, clip->samples, isLooping ? -1 : 0);
    // A looping clip ends at infinity, so IsPlaying stays true until Stop.
    end = isLooping ? std::numeric_limits<double>::infinity() : Clock::UnscaledTime() + clip->Length();
}

void AudioSource::Stop() {
    if (channel >= 0) Mix_HaltChannel(channel);
    end = 0;
}

bool AudioSource::IsPlaying() const { return Clock::UnscaledTime() < end; }

void AudioSource::SetVolume(float newVolume) {
    volume = newVolume;
    if (channel >= 0)
        Mix_Volume(channel, static_cast<int>(std::lround(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME)));
}

}   // namespace engine
