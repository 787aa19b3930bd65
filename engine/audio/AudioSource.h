// Plays one sound at a time, from an object of the scene. It is heard the same wherever the object stands.
#pragma once

#include "engine/audio/SoundClip.h"
#include "engine/scene/Behaviour.h"

namespace engine {

class AudioSource final : public BehaviourOf<AudioSource> {
public:
    // Both count from the next Play on.
    AssetRef<SoundClip> clip;
    bool isLooping = false;

    void Play();   // from the start
    void Stop();
    // Goes by the frames' time, not by the device, so that a game run at any speed sees its sounds end alike.
    bool IsPlaying() const;

    float Volume() const { return volume; }
    void SetVolume(float newVolume);

    void OnEnabled() override;
    void OnDisabled() override;
    static foundation::FieldTable Fields();

private:
    float volume = 1;
    int channel = -1;   // its own while it is enabled
    double end = 0;     // in unscaled time
};

}   // namespace engine
