/*
 * Checks the unit's health each frame until the clip has been played once, then switches itself
 * off.
 */
#include "Scripts/Components/Enemies/Views/WoundedClipMonoComponent.h"

#include "Scripts/Components/Combat/HealthComponent.h"
#include "foundation/Fields.h"
#include "framework/core/components/SharedComponents.h"

namespace Components {

FieldTable WoundedClipMonoComponent::Fields() {
    return foundation::TableOf<&WoundedClipMonoComponent::figure, &WoundedClipMonoComponent::animation,
                               foundation::Within<&WoundedClipMonoComponent::track, 0, 15>>();
}

void WoundedClipMonoComponent::OnFrame() {
    if (!figure || !actor || !IsAliveAndNotDead(actor->Entity())) return;
    const auto* const health = actor->GetVOSKComponent<HealthComponent>();
    // Exactly half counts as wounded: with a maximum of 100, a value of 50 plays the clip.
    if (!health || health->Value() > health->CalculatedMaxValue() / 2) return;
    figure->Play(track, animation, false);
    // Otherwise Play would be called again on each later frame.
    SetEnabled(false);
}

}   // namespace Components
