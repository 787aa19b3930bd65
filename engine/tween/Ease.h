// How a movement gains and loses speed on its way.
#pragma once

#include <string_view>
#include <utility>
#include "foundation/FieldTable.h"

namespace engine {

enum class Ease { Linear, InQuad, OutQuad, InOutSine, InBack, OutBack };

// What share of the way is done after a share of the time; the Back ones go beyond an end and return.
float Eased(Ease ease, float share);

}   // namespace engine

template <> struct foundation::EnumNames<engine::Ease> {
    static constexpr std::pair<std::string_view, engine::Ease> names[] = {
        {"Linear", engine::Ease::Linear},       {"InQuad", engine::Ease::InQuad}, {"OutQuad", engine::Ease::OutQuad},
        {"InOutSine", engine::Ease::InOutSine}, {"InBack", engine::Ease::InBack}, {"OutBack", engine::Ease::OutBack}};
};
