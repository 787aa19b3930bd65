/*
 * A colour of four floats with its arithmetic, and the codec through which field tables read and
 * write it as text. The operators don't clamp, so sums may exceed 1 until Text limits them.
 */
#pragma once

#include <optional>
#include "foundation/FieldTable.h"

namespace engine {

struct Colour {
    float r = 1, g = 1, b = 1, a = 1;

    // "#RRGGBB" or "#RRGGBBAA"; nullopt for any other text.
    static std::optional<Colour> Parse(std::string_view text);
    std::string Text() const;
    // Changes alpha alone, whereas multiplying by a number scales all four parts.
    Colour Faded(float alpha) const { return {r, g, b, a * alpha}; }
    friend Colour operator*(const Colour& x, const Colour& y) { return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a}; }
    friend Colour operator*(const Colour& x, float share) {
        return {x.r * share, x.g * share, x.b * share, x.a * share};
    }
    friend Colour operator+(const Colour& x, const Colour& y) { return {x.r + y.r, x.g + y.g, x.b + y.b, x.a + y.a}; }
    friend bool operator==(const Colour&, const Colour&) = default;
};

}   // namespace engine

// Must be visible wherever a Colour is used as a field, before the codec is first instantiated for
// it.
template <> struct foundation::ValueCodec<engine::Colour> {
    static void Read(const Json& json, engine::Colour& value, const Where& where);
    static std::string Write(const engine::Colour& value) { return value.Text(); }
};
