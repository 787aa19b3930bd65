/*
 * Supplies the packed vectors with their field tables, text, hashes and equality. The 2D hash and
 * equality follow the same rule for zeros and NaNs, while the 3D equality goes through AreClose
 * instead of AreSame.
 */
#include "framework/core/serialization/SerializedVectors.h"

#include "foundation/FloatText.h"
#include "foundation/PackedFields.h"
#include "foundation/SavedFields.h"

#include <bit>
#include <cmath>

namespace VOSKFramework::Core {

using foundation::FieldTable;
using foundation::Keyed;
using foundation::Saved;
using foundation::ShortestText;

namespace {

// Both zeros hash alike, and so do all NaNs.
std::uint32_t HashOf(float value) {
    // The bits of 0 and -0 differ although the two compare equal, so without this line equal
    // vectors could get different hashes.
    if (value == 0) return 0;
    // NaN has many bit patterns, so all of them take the bits of infinity. Sharing a hash with
    // infinity is harmless, since AreSame still tells them apart.
    return std::bit_cast<std::uint32_t>(std::isnan(value) ? std::numeric_limits<float>::infinity() : value);
}

bool AreSame(float a, float b) { return a == b || (std::isnan(a) && std::isnan(b)); }
// False for any NaN, and for two equal infinities, whose difference is NaN. Closeness does not
// chain: 0 is close to 0.00008 and that to 0.00016, but 0 is not close to 0.00016.
bool AreClose(float a, float b) { return std::abs(a - b) < 0.0001; }

}   // namespace

FieldTable QuaternionSerialize::Fields() {
    using Self = QuaternionSerialize;
    return foundation::RecordOf<&Self::W, &Self::X, &Self::Y, &Self::Z>();
}

FieldTable Vector2Serialize::Fields() { return foundation::RecordOf<&Vector2Serialize::X, &Vector2Serialize::Y>(); }

std::string Vector2Serialize::ToString() const { return "(" + ShortestText(X) + ", " + ShortestText(Y) + ")"; }

std::int32_t Vector2Serialize::GetHashCode() const {
    // Unsigned arithmetic wraps without undefined behaviour. The vector (0, 0) gives -393098621.
    return static_cast<std::int32_t>(HashOf(Y) - HashOf(X) * 1521134295u - 393098621u);
}

bool Vector2Serialize::operator==(const Vector2Serialize& other) const {
    return AreSame(X, other.X) && AreSame(Y, other.Y);
}

FieldTable Vector3Serialize::Fields() {
    using Self = Vector3Serialize;
    return foundation::TableOf<Keyed<Saved<&Self::X>, 0>, Keyed<Saved<&Self::Y>, 1>, Keyed<Saved<&Self::Z>, 2>>();
}

std::string Vector3Serialize::ToString() const {
    return "(" + ShortestText(X) + ", " + ShortestText(Y) + ", " + ShortestText(Z) + ")";
}

std::int32_t Vector3Serialize::GetHashCode() const {
    return static_cast<std::int32_t>(HashOf(Z) - HashOf(X) * 2087829359u - HashOf(Y) * 1521134295u + 934029912u);
}

bool Vector3Serialize::operator==(const Vector3Serialize& other) const {
    return AreClose(X, other.X) && AreClose(Y, other.Y) && AreClose(Z, other.Z);
}

}   // namespace VOSKFramework::Core
