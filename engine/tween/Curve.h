// A float that follows keys over time; before the first and after the last it keeps their values.
//
// In data each key is [time, value], and the curve runs smoothly through them, or [time, value, in, out] with the
// slopes on its two sides: [[0, 0], [0.5, 1.5], [1, 1]].
#pragma once

#include <vector>
#include "foundation/FieldTable.h"

namespace engine {

struct CurveKey {
    float time = 0, value = 0;
    float in = 0, out = 0;   // slopes before and after it
};

struct Curve {
    std::vector<CurveKey> keys;   // in the order of their times

    float At(float time) const;   // 0 without keys
};

}   // namespace engine

template <> struct foundation::ValueCodec<engine::Curve> {
    static void Read(const Json& json, engine::Curve& value, const Where& where);
    static Json Write(const engine::Curve& value);
};
