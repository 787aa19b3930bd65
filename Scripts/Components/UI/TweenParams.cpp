/*
 * Describes tween settings as field tables and works out where a rotation ends. The structs
 * derived from TweenParams start their tables with its timing fields and append their own, so a
 * timing field added there reaches them too. Loop settings stand apart, without timing.
 */
#include "Scripts/Components/UI/TweenParams.h"

#include "foundation/Fields.h"

#include <glm/common.hpp>

// Ties each mode to its spelling in data, so a new mode needs a row here.
template <> struct foundation::EnumNames<Tweens::RotateMode> {
    static constexpr std::pair<std::string_view, Tweens::RotateMode> names[] = {
        {"Shortest", Tweens::RotateMode::Shortest}, {"Beyond360", Tweens::RotateMode::Beyond360}};
};

namespace Tweens {

namespace {

template <class Params, auto... Members> FieldTable FieldsAfterTiming() {
    return foundation::TableOf<foundation::BaseFields<Params, TweenParams>, Members...>();
}

}   // namespace

// Both times may be zero but not negative.
FieldTable TweenParams::Fields() {
    return foundation::TableOf<foundation::AtLeast<&TweenParams::Duration, 0>,
                               foundation::AtLeast<&TweenParams::Delay, 0>, &TweenParams::Ease>();
}

FieldTable AnchorMoveParams::Fields() {
    return FieldsAfterTiming<AnchorMoveParams, &AnchorMoveParams::StartPosition, &AnchorMoveParams::TargetPosition>();
}

FieldTable CountParams::Fields() { return FieldsAfterTiming<CountParams, &CountParams::AddThousandsSeparator>(); }

FieldTable FadeParams::Fields() {
    return FieldsAfterTiming<FadeParams, &FadeParams::StartFade, &FadeParams::TargetFade>();
}

FieldTable MaxVisibleCharactersParams::Fields() {
    return FieldsAfterTiming<MaxVisibleCharactersParams, &MaxVisibleCharactersParams::StartValue,
                             &MaxVisibleCharactersParams::TargetValue>();
}

FieldTable RotationParams::Fields() {
    return FieldsAfterTiming<RotationParams, &RotationParams::Start, &RotationParams::Target, &RotationParams::Mode>();
}

// Beyond360 keeps Target as written, so a tween from 0 to 720 makes two full turns.
glm::vec3 RotationParams::EndAngles() const {
    if (Mode == RotateMode::Beyond360) return Target;
    // Each axis loses the number of whole turns nearest to its difference, which leaves half a
    // turn at most. From 350 to 10 the difference is -340, which rounds to -1 turn, so the end is
    // 370 and the tween moves 20 degrees forward.
    return Target - 360.f * glm::round((Target - Start) / 360.f);
}

FieldTable ScaleParams::Fields() {
    return FieldsAfterTiming<ScaleParams, &ScaleParams::StartScale, &ScaleParams::Target>();
}

FieldTable TweenLoopParams::Fields() { return foundation::TableOf<&TweenLoopParams::Loops, &TweenLoopParams::Type>(); }

FieldTable FadeParamsBluePrint::Fields() { return foundation::TableOf<&FadeParamsBluePrint::data>(); }

}   // namespace Tweens
