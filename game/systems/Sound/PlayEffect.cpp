#include "game/systems/Sound/PlayEffect.h"

#include "framework/core/EntityManager.h"
#include "game/systems/Sound/SoundGlobalSystem.h"

#include <algorithm>

namespace Systems {

void PlayEffect(const SoundClip* clip) {
    if (!clip || !EntityManager::IsAlive()) return;
    const auto* const sound = EntityManager::GetSingleSystem<SoundGlobalSystem>();
    // A short clip overlaps itself three times at the most; a long one still keeps up with quick taps.
    const float pause = std::min(clip->Length() / 3, 0.25f);
    if (sound && !sound->IsLocked() && !sound->HasStartedWithin(*clip, pause))
        EntityManager::Command(PlaySoundCommand{.Clip = clip, .AudioType = SoundType::FX});
}

}   // namespace Systems
