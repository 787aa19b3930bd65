#include "game/systems/Sound/SoundGlobalSystem.h"

#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Sound/Views/DefaultMusicMonoComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Clock.h"
#include "framework/core/EntityManager.h"
#include "framework/engine-binding/actors/Actor.h"

#include <algorithm>
#include <stdexcept>

namespace Systems {

void SoundSourceContainer::Start(const PlaySoundCommand& request) {
    AudioTween.Kill();   // the last sound's fade-out would stop the new one
    IsFadingOut = false;
    Owner = request.Owner;
    AudioType = request.AudioType;
    StartTime = foundation::Clock::UnscaledTime();
    AudioSource->clip = request.Clip;
    AudioSource->isLooping = request.IsRepeatable;
    AudioSource->Play();
}

Tween SoundSourceContainer::FadeTo(float volume) {
    constexpr float seconds = 1;
    AudioTween.Kill();
    AudioTween = TweenValue(AudioSource->Volume(), volume, seconds,
                            [source = AudioSource](float now) { source->SetVolume(now); });
    return AudioTween.SetUnscaled().TieTo(AudioSource->Object());
}

void SoundSourceContainer::SetVolume(float volume) {
    if (IsFadingOut) Stop();
    AudioTween.Kill();
    AudioSource->SetVolume(volume);
}

void SoundSourceContainer::Stop() {
    AudioTween.Kill();
    IsFadingOut = false;
    Owner = {};
    AudioType = SoundType::Default;
    if (!AudioSource) return;   // the scene is closing
    AudioSource->Stop();
    AudioSource->clip = {};
    AudioSource->isLooping = false;
}

void SoundGlobalSystem::InitSystem() {
    volumeComponent = EntityManager::GetSingleComponent<SoundVolumeComponent>();
    if (!volumeComponent || !Actor)
        throw std::logic_error("SoundGlobalSystem needs an actor and a SoundVolumeComponent");
    for (const auto& source : Actor->TryGetComponents<AudioSource>()) {
        source->isLooping = false;
        soundSources.push_back({.AudioSource = source});
    }
    StartAfterSave();
}

void SoundGlobalSystem::StartAfterSave() {
    if (hasStarted) return;
    const auto* const gameState = Owner->World->GetSingleComponent<GameStateComponent>();
    if (gameState && gameState->IsNeededState(0, Identifiers::PrivacyPolicyState)) return;   // the next state loads it
    hasStarted = true;
    isOn = volumeComponent->IsSoundOn;
    PlayDefaultMusic();
}

void SoundGlobalSystem::AfterEntityInit() { soundLockersFilter = &Owner->World->GetFilter<SoundLockerTagComponent>(); }

void SoundGlobalSystem::UpdateLocal() {
    StartAfterSave();
    FollowSwitch();   // a loaded save sets the switch without a command
    soundLockersFilter->ForceUpdateFilter();
    const bool hasLockers = soundLockersFilter->Count() > 0;
    if (hasLockers == isLocked) return;
    isLocked = hasLockers;
    ApplyVolumes();
}

void SoundGlobalSystem::Dispose() {
    for (SoundSourceContainer& source : soundSources) source.Stop();
}

void SoundGlobalSystem::CommandGlobalReact(const UpdateSoundOptionsCommand& command) {
    volumeComponent->IsSoundOn = command.IsSoundOn;
    FollowSwitch();
}

void SoundGlobalSystem::CommandGlobalReact(const ChangeVolumeCommand& command) {
    (command.IsMusic ? volumeComponent->MusicVolume : volumeComponent->SoundVolume) = command.Volume;
    for (SoundSourceContainer& source : soundSources)
        if ((source.AudioType == SoundType::Music) == command.IsMusic) source.SetVolume(command.Volume);
}

bool SoundGlobalSystem::HasStartedWithin(const SoundClip& clip, float seconds) const {
    const double since = foundation::Clock::UnscaledTime() - seconds;
    return std::ranges::any_of(soundSources, [&](const SoundSourceContainer& source) {
        return source.IsBusy() && source.AudioSource->clip.get() == &clip && source.StartTime > since;
    });
}

void SoundGlobalSystem::PlaySound(const PlaySoundCommand& request) {
    if (!hasStarted || !volumeComponent->IsSoundOn || !request.Clip) return;
    if (request.AudioType == SoundType::Music) return PlayMusic(request);
    if (SoundSourceContainer* const source = FindFree()) {
        source->AudioSource->SetVolume(volumeComponent->SoundVolume);
        source->Start(request);
    }
}

void SoundGlobalSystem::PlayMusic(const PlaySoundCommand& request) {
    for (SoundSourceContainer& source : soundSources)
        if (source.AudioType == SoundType::Music) FadeOut(source);
    if (request.IsRepeatable) StopFromSource(request.Owner, request.Clip);
    if (SoundSourceContainer* const source = FindFree()) {
        source->Start(request);
        source->FadeTo(volumeComponent->MusicVolume).Start();
    }
}

void SoundGlobalSystem::PlayDefaultMusic() {
    if (const auto* const music = Actor->TryGetComponent<DefaultMusicMonoComponent>())
        PlaySound({Owner->GUID, music->AudioClip.get(), SoundType::Music, true});
}

void SoundGlobalSystem::StopFromSource(const foundation::Guid& owner, const SoundClip* clip) {
    for (SoundSourceContainer& source : soundSources)
        if (source.IsBusy() && source.Owner == owner && source.AudioSource->clip.get() == clip) return FadeOut(source);
}

void SoundGlobalSystem::FadeOut(SoundSourceContainer& source) {
    if (!source.IsBusy()) return;
    source.IsFadingOut = true;
    source.FadeTo(0).OnComplete([&source] { source.Stop(); }).Start();
}

void SoundGlobalSystem::FollowSwitch() {
    if (!hasStarted || isOn == volumeComponent->IsSoundOn) return;
    isOn = volumeComponent->IsSoundOn;
    if (!isOn) {
        for (SoundSourceContainer& source : soundSources) source.Stop();
    } else if (std::ranges::none_of(soundSources, [](const SoundSourceContainer& source) {
                   return source.AudioType == SoundType::Music && source.IsBusy();
               })) {
        // The music fades from its source's present volume; this makes it audible at once.
        if (SoundSourceContainer* const source = FindFree())
            source->AudioSource->SetVolume(volumeComponent->MusicVolume);
        PlayDefaultMusic();
    }
}

void SoundGlobalSystem::ApplyVolumes() {
    for (SoundSourceContainer& source : soundSources) {
        const bool isMusic = source.AudioType == SoundType::Music;
        const float volume = isMusic ? volumeComponent->MusicVolume : volumeComponent->SoundVolume;
        source.SetVolume(isLocked ? 0 : volume);
    }
}

SoundSourceContainer* SoundGlobalSystem::FindFree() {
    // While a scene closes, its views may still ask for sounds after the sources are gone.
    const auto found = std::ranges::find_if(
        soundSources, [](const SoundSourceContainer& source) { return source.AudioSource && !source.IsBusy(); });
    return found == soundSources.end() ? nullptr : &*found;
}

}   // namespace Systems
