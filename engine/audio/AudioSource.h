// Plays one sound at a time, from an object of the scene. It is heard the same wherever the object stands.
#pragma once

#include "engine/audio/SoundClip.h"
#include "engine/scene/Behaviour.h"

namespace engine {

class AudioSource final : public BehaviourOf<AudioSource> {
public:
    // A change of `clip` or `isLooping` takes effect at the next Play.
    AssetRef<const SoundClip> clip;
    bool isLooping = false;

    void Play();   // from the start
    void Stop();
    // Measured in frame time, not by the device, so that the result is the same in a headless run at any speed.
    bool IsPlaying() const;

    float Volume() const { return volume; }
    void SetVolume(float newVolume);

    void OnEnabled() override;
    void OnDisabled() override;
    static foundation::FieldTable Fields();

private:
    float volume = 1;
    int channel = -1;   // the mixer channel; -1 while disabled
    double end = 0;     // when the clip ends, in unscaled time
};

}   // namespace engine
