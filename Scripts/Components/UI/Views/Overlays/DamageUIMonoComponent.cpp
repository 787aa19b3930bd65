/*
 * Animates one damage number from a single progress value. EnableAnimation must come first,
 * because it stores the start position from which Draw computes each frame.
 */
#include "Scripts/Components/UI/Views/Overlays/DamageUIMonoComponent.h"

#include "foundation/Clock.h"
#include "foundation/Fields.h"

#include <algorithm>
#include <cmath>
#include <string>

namespace Components {

FieldTable DamageUIMonoComponent::Fields() {
    using Self = DamageUIMonoComponent;
    return foundation::TableOf<&Self::DamageText, &Self::verticalMove, &Self::verticalMoveTime, &Self::scale,
                               &Self::fade>();
}

void DamageUIMonoComponent::EnableAnimation(float value, const Colour& colour) {
    Object().SetActive(true);
    // Cuts off the fraction, so 12.9 shows as 12. The conversion to an integer keeps decimals out
    // of the text.
    DamageText->SetText(std::to_string(std::llround(std::trunc(value))));
    DamageText->colour = colour;
    localPosition = GetTransform().LocalPosition();
    progress = 0;
    Draw();
}

void DamageUIMonoComponent::UpdateAnimation() {
    // A duration of zero or less finishes in one step instead of dividing by it.
    progress += verticalMoveTime > 0 ? foundation::Clock::DeltaTime() / verticalMoveTime : 1;
    Draw();
}

void DamageUIMonoComponent::Draw() {
    const float share = std::min(progress, 1.0f);
    GetTransform().SetLocalPosition(localPosition + glm::vec3(0, verticalMove * share, 0));
    GetTransform().SetLocalScale(glm::vec3(std::lerp(1.0f, scale, share)));
    // This replaces the alpha of the colour passed in. With a fade from 2 to 0, the number stays
    // opaque until halfway.
    DamageText->colour.a = std::clamp(std::lerp(fade.Max, fade.Min, share), 0.0f, 1.0f);
}

}   // namespace Components
