// Easing functions.
#pragma once

#include <string_view>
#include <utility>
#include "foundation/FieldTable.h"

namespace engine {

enum class Ease { Linear, InQuad, OutQuad, InOutSine, InBack, OutBack };

// Maps a share of the time to a share of the distance. The Back eases overshoot and return.
float Eased(Ease ease, float share);

}   // namespace engine

template <> struct foundation::EnumNames<engine::Ease> {
    static constexpr std::pair<std::string_view, engine::Ease> names[] = {
        {"Linear", engine::Ease::Linear},       {"InQuad", engine::Ease::InQuad}, {"OutQuad", engine::Ease::OutQuad},
        {"InOutSine", engine::Ease::InOutSine}, {"InBack", engine::Ease::InBack}, {"OutBack", engine::Ease::OutBack}};
};
