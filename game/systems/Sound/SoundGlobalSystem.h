#pragma once

#include "Scripts/Commands/Sound.h"
#include "Scripts/Components/Sound/SoundComponents.h"
#include "engine/audio/AudioSource.h"
#include "engine/tween/Tween.h"
#include "framework/core/Filter.h"
#include "framework/core/System.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/actors/IHaveActor.h"

#include <vector>

namespace Systems {

// One audio source of the pool, and the request that it serves.
struct SoundSourceContainer {
    bool IsBusy() const { return AudioSource && AudioSource->IsPlaying(); }
    void Start(const PlaySoundCommand& request);
    Tween FadeTo(float volume);     // not started; it takes the place of the running fade
    void SetVolume(float volume);   // ends a fade-in there, and stops a source that fades out
    void Stop();

    Handle<engine::AudioSource> AudioSource;
    foundation::Guid Owner;
    SoundType AudioType = SoundType::Default;
    Tween AudioTween;
    bool IsFadingOut = false;
    double StartTime = 0;   // unscaled
};

/// [Audio, Global] Plays all music and effects on the audio sources of its actor, follows the player's sound switch,
/// and mutes the game while any entity has a SoundLockerTagComponent.
class SoundGlobalSystem final
    : public SystemOf<SoundGlobalSystem, BaseSystem, IHaveActor, IAfterEntityInit, IUpdatable,
                      IReactGlobalCommand<PlaySoundCommand>, IReactGlobalCommand<StopSoundCommand>,
                      IReactGlobalCommand<UpdateSoundOptionsCommand>, IReactGlobalCommand<ChangeVolumeCommand>> {
public:
    void InitSystem() override;
    void AfterEntityInit() override;
    void UpdateLocal() override;
    void Dispose() override;

    void CommandGlobalReact(const PlaySoundCommand& command) override { PlaySound(command); }
    void CommandGlobalReact(const StopSoundCommand& command) override { StopFromSource(command.Owner, command.Clip); }
    void CommandGlobalReact(const UpdateSoundOptionsCommand& command) override;
    void CommandGlobalReact(const ChangeVolumeCommand& command) override;

    bool IsLocked() const { return isLocked; }
    bool HasStartedWithin(const SoundClip& clip, float seconds) const;

private:
    void PlaySound(const PlaySoundCommand& request);
    void PlayMusic(const PlaySoundCommand& request);
    void StartAfterSave();
    void PlayDefaultMusic();
    void StopFromSource(const foundation::Guid& owner, const SoundClip* clip);
    void FadeOut(SoundSourceContainer& source);
    void FollowSwitch();
    void ApplyVolumes();
    SoundSourceContainer* FindFree();

    Ref<SoundVolumeComponent> volumeComponent;
    std::vector<SoundSourceContainer> soundSources;   // never resized after InitSystem, since fades point into it
    EntitiesFilter* soundLockersFilter = nullptr;
    bool isLocked = false;
    bool hasStarted = false;   // nothing plays until the save has set the player's switch
    bool isOn = false;         // the position of the switch that the sources have followed
};

}   // namespace Systems
