#include "Scripts/Components/Presentation/Views/Hits/HitFlash.h"

#include "foundation/Clock.h"
#include "foundation/Fields.h"

#include <cmath>

namespace Components {

FieldTable HitFlash::Fields() { return foundation::TableOf<&HitFlash::fadeParamsBluePrint>(); }

void HitFlash::PlayAnimation() {
    isFlashing = true;
    time = 0;
    Apply(fadeParamsBluePrint->Data().StartFade);
}

void HitFlash::OnFrame() {
    if (!isFlashing) return;
    const ::Tweens::FadeParams& fade = fadeParamsBluePrint->Data();
    time += foundation::Clock::DeltaTime();
    if (time >= fade.Duration) return Finish();
    Apply(std::lerp(fade.StartFade, fade.TargetFade, time / fade.Duration));
}

// The last hit often sends the view to its pool, and the next unit must not appear with that flash.
void HitFlash::OnDisabled() {
    if (isFlashing) Finish();
}

void HitFlash::Finish() {
    isFlashing = false;
    Apply(fadeParamsBluePrint->Data().TargetFade);
}

}   // namespace Components
