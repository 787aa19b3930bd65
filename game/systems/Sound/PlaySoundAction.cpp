#include "Scripts/Components/Combat/HealthComponent.h"
#include "foundation/Fields.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/containers/BluePrints.h"
#include "game/systems/Sound/PlayEffect.h"

namespace Systems {

// Plays a sound effect. FatalClip, if it is set, takes the place of Clip once the entity has no health left.
struct PlaySoundAction final : ActionOf<PlaySoundAction> {
    static FieldTable Fields() { return foundation::TableOf<&PlaySoundAction::Clip, &PlaySoundAction::FatalClip>(); }
    void Action(Entity& entity) const override {
        const auto* const health = entity.GetComponent<HealthComponent>();
        const bool isFatal = FatalClip && health && health->Value() <= 0;
        PlayEffect(isFatal ? FatalClip.get() : Clip.get());
    }

    AssetRef<const SoundClip> Clip, FatalClip;
};

}   // namespace Systems
