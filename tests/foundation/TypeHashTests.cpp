/*
 * Pins the hashes of known names at compile time, and checks that a type's hash comes from its
 * name without its own namespace.
 */
#include "foundation/TypeHash.h"

#include <gtest/gtest.h>

using namespace foundation;

// Save files and designer data hold these numbers.
static_assert(HashOfName("") == 0);
static_assert(HashOfName("A") == 18893825);
static_assert(HashOfName("AB") == 38085418);
static_assert(HashOfName("Death") == 307295839);
static_assert(HashOfName("UIBusyTagComponent") == 774177006);
static_assert(HashOfName("SphereCastContext") == -1291529678);
static_assert(HashOfName("\uFFFF") == 10374013);
static_assert(HashOfName("\U0001F600") == 1937604708);

namespace Components {
// Never defined: the name of a type is to be had from its declaration alone.
class Wheel;
template <class T> class Holder;
}   // namespace Components

TEST(TypeHash, UsesTheShortNameOfAType) {
    EXPECT_EQ(TypeName<Components::Wheel>(), "Wheel");
    EXPECT_EQ(TypeName<Components::Holder<Components::Wheel>>(), "Holder<Components::Wheel>");
    EXPECT_EQ(typeHash<Components::Wheel>, HashOfName("Wheel"));
}
