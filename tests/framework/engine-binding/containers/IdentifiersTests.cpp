/*
 * Checks how names in data become identifiers. An identifier takes the names that the table lists
 * for its kind, keeps the name's hash and can be written back as the name.
 */
#include "framework/engine-binding/containers/Identifiers.h"

#include "foundation/Fields.h"
#include "tests/framework/engine-binding/BindingTest.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Runhost;
using foundation::HashOfName;
using foundation::ReadValue;
using foundation::Where;
using testing::HasSubstr;

namespace {

TEST_F(BindingTest, IdentifiersTakeNamesOfTheirKind) {
    Write("identifiers", R"({"WeaponIdentifier": ["LaserGun", "Saw"], "UIIdentifier": ["Lobby"]})");
    Begin();
    WeaponIdentifier weapon;
    ReadValue("Saw", weapon, Where("test"));
    EXPECT_EQ(weapon, HashOfName("Saw"));
    EXPECT_EQ(foundation::WriteValue(weapon), "Saw");
    // The general container takes "Lobby", a UI name, which the weapon identifier refuses below
    // with an error that gives both the place and the name.
    IdentifierContainer any;
    ReadValue("Lobby", any, Where("test"));
    EXPECT_EQ(any, HashOfName("Lobby"));
    EXPECT_THAT([&] { ReadValue("Lobby", weapon, Where("test")); },
                testing::ThrowsMessage<foundation::DataError>(HasSubstr(R"(test names "Lobby", which)")));
}

}   // namespace
