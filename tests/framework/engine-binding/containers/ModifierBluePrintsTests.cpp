/*
 * Tests what tells one float modifier from another and how a modifier applies its value. Copies of
 * a designed modifier get guids of their own, a guid given in the data is kept, and a blueprint
 * hands out its modifier under an ID taken from the asset's name.
 */
#include "framework/engine-binding/containers/ModifierBluePrints.h"

#include "foundation/Fields.h"
#include "tests/framework/engine-binding/BindingTest.h"

using namespace VOSKFramework;
using Runhost::RunhostFloatModifier;

namespace {

// As in two entities that were made from one container: the modifiers of both must count.
TEST(RunhostFloatModifier, GetsANewGuidInEachCopy) {
    foundation::Ref<RunhostFloatModifier> designed, first, second;
    foundation::ReadValue({{"value", 0.5}, {"calculationType", "Multiply"}}, designed, foundation::Where("test"));
    foundation::CopyValue(designed, first);
    foundation::CopyValue(designed, second);
    // One copy must answer with the same guid each time; only then does the inequality below say
    // something about the two copies.
    EXPECT_EQ(first->ModifierGuid(), first->ModifierGuid());
    EXPECT_FALSE(*first == *second);

    float speed = 3;
    first->Modify(speed);
    // Multiplying 3 by 0.5 gives 1.5, which a float holds exactly, so no tolerance is needed.
    EXPECT_EQ(speed, 1.5f);
}

TEST(RunhostFloatModifier, TakesTheGuidOfItsData) {
    constexpr auto guid = "0f8fad5b-d9cb-469f-a165-70867728950e";
    foundation::Ref<RunhostFloatModifier> modifier;
    foundation::ReadValue({{"guid", guid}}, modifier, foundation::Where("test"));
    EXPECT_EQ(modifier->ModifierGuid().Text(), guid);
    EXPECT_THROW(foundation::ReadValue({{"guid", "no guid"}}, modifier, foundation::Where("test")),
                 foundation::DataError);
}

struct ModifierBluePrints : BindingTest {};

TEST_F(ModifierBluePrints, NameTheirModifier) {
    Write("modifiers/Frost", R"({"modifier": {"value": 2, "modifierType": "Percent"}})");
    Begin();
    const auto& frost = Load<Runhost::FloatModifierBluePrint>("Frost");
    EXPECT_EQ(frost.GetModifier()->ModifierID(), foundation::HashOfName("Frost"));
    EXPECT_EQ(frost.GetModifierWithCast<RunhostFloatModifier>(), frost.GetModifier());
    // A cast to a type that the modifier does not have gives null instead of throwing.
    EXPECT_EQ(frost.GetModifierWithCast<Core::DefaultFloatModifier>(), nullptr);
}

}   // namespace
