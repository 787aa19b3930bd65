/*
 * Reaches members by name through a reference to a base type that declares none of them. Door
 * lists its own members and those of Furniture in a field table, and the helpers find that table
 * through the run-time type. A name that is not found is passed over quietly, while a value of the
 * wrong type or a wrong number of arguments throws.
 */
#include "framework/core/helpers/ReflectionHelpers.h"

#include "foundation/Registry.h"

#include <gtest/gtest.h>

using namespace foundation;
using Reflection = Helpers::ReflectionHelpers;

namespace {

struct Thing {
    virtual ~Thing() = default;
    virtual const TypeRecord& GetTypeRecord() const = 0;
};

struct Furniture {
    static FieldTable Fields() {
        return TableOf<&Furniture::weight, Static<&Furniture::count>, Method<&Furniture::Reset>>();
    }
    static void Reset() { count = 0; }
    // Shared by all objects and tests, so a test that changes it has to set it back.
    static inline int count = 0;
    float weight = 2;
};

class Door final : public Listed<Door, Thing>, public Furniture {
public:
    static FieldTable Fields() {
        // The setter is reached under the name Width and the field under width, so the two differ
        // only in case.
        return TableOf<Runtime<&Door::width>, Method<&Door::Widen>, Property<&Door::SetWidth>,
                       BaseFields<Door, Furniture>>();
    }

private:
    int Widen(int by, const std::string& times) { return width += by * std::stoi(times); }
    void SetWidth(int value) { width = std::max(value, 0); }
    int width = 1;
};

class ReflectionHelpersTest : public testing::Test {
protected:
    int Width() { return Reflection::GetPrivateFieldValue<int>(thing, "width").value(); }

    Door door;
    Thing& thing = door;
};

TEST_F(ReflectionHelpersTest, ReachTheMembersOfTheRunTimeType) {
    Reflection::SetPrivateFieldValue(thing, "width", 5);
    // Each argument must have its parameter's type, an int and a string here: 5 + 2 * 3 = 11.
    Reflection::CallPrivateMethod(thing, "Widen", {2, std::string("3")});
    EXPECT_EQ(Width(), 11);
    Reflection::SetPrivatePropertyValue(thing, "Width", -4);
    EXPECT_EQ(Width(), 0);

    EXPECT_EQ(Reflection::GetPrivateFieldValue<float>(thing, "weight"), 2);
    Reflection::SetPrivateFieldValue(thing, "count", 7);
    EXPECT_EQ(Door::count, 7);
    Reflection::CallPrivateMethod(thing, "Reset");
    EXPECT_EQ(Door::count, 0);
}

TEST_F(ReflectionHelpersTest, IgnoreAnUnknownNameAndRefuseAWrongValue) {
    // Each name here exists, but as another kind of member or in another case, and so counts as
    // unknown.
    EXPECT_EQ(Reflection::GetPrivateFieldValue<int>(thing, "Width"), std::nullopt);
    Reflection::SetPrivatePropertyValue(thing, "width", 9);
    Reflection::CallPrivateMethod(thing, "Width", {9});

    EXPECT_THROW(Reflection::GetPrivateFieldValue<float>(thing, "width"), std::bad_cast);
    EXPECT_THROW(Reflection::SetPrivatePropertyValue(thing, "Width", "wide"), std::bad_cast);
    EXPECT_THROW(Reflection::CallPrivateMethod(thing, "Widen", {2}), std::invalid_argument);
    // Still the initial 1: neither the ignored calls nor the refused ones have changed anything.
    EXPECT_EQ(Width(), 1);
}

}   // namespace
