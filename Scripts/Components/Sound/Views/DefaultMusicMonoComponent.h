#pragma once

#include "engine/audio/SoundClip.h"
#include "engine/scene/Behaviour.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// The music that SoundGlobalSystem plays while the sound is on. It stands on the object of that system's actor.
class DefaultMusicMonoComponent final : public BehaviourOf<DefaultMusicMonoComponent> {
public:
    static FieldTable Fields();
    AssetRef<SoundClip> AudioClip;
};

}   // namespace Components
