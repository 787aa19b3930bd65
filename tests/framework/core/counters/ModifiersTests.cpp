/*
 * Fixes the arithmetic of modifiers and the rules of the containers that hold them. The
 * calculation is checked on its own first, through tables of steps; the container tests then cover
 * order of application, removal, refusal of bad input and changes during a walk. A container keeps
 * its last result until something marks it as changed, so several expectations depend on which
 * call came just before.
 */
#include "framework/core/counters/OutModifiers.h"
#include "tests/framework/core/counters/TestModifiers.h"

#include <gmock/gmock.h>

#include <limits>
#include <stdexcept>

using namespace VOSKFramework::Core;
using foundation::Guid;
using testing::ElementsAre;

namespace {

// Neither constant names a kind that can be calculated: GetResult answers both with -1, and a
// container refuses the calculation type with std::out_of_range.
constexpr auto unknownCalculation = static_cast<ModifierCalculationType>(4);
constexpr auto unknownType = static_cast<ModifierValueType>(2);

template <class T> struct Step {
    ModifierCalculationType calculation;
    ModifierValueType type;
    T value, parameter, result;
};

// The caller has to name T, since nested braces give the compiler nothing to deduce it from.
template <class T> void ExpectResults(std::initializer_list<Step<T>> steps) {
    for (const auto& [calculation, type, value, parameter, result] : steps)
        EXPECT_EQ(ModifiersCalculation::GetResult(value, parameter, calculation, type), result)
            << "calculation " << static_cast<int>(calculation) << ", type " << static_cast<int>(type) << ": " << value
            << " with " << parameter;
}

TEST(Modifiers, CalculateFloats) {
    // A percentage is taken of the value itself: 10 percent of 50 are 5, and 50 / 5 gives 10. What
    // cannot be calculated yields -1: a divisor of zero or below, a NaN or an unknown kind. Zero
    // divided by a percentage of itself yields 0 and not NaN.
    ExpectResults<float>({
        {Add, Value, 100, 5, 105},
        {Subtract, Value, 100, 5, 95},
        {Multiply, Value, 100, 2, 200},
        {Divide, Value, 100, 4, 25},
        {Divide, Value, 100, 0, -1},
        {Divide, Value, 100, -4, -1},
        {Add, Percent, 100, 10, 110},
        {Subtract, Percent, 100, 10, 90},
        {Multiply, Percent, 100, 10, 1000},
        {Divide, Percent, 50, 10, 10},
        {Divide, Percent, 1, 10, 10.000001f},
        {Divide, Percent, 200, 4, 25},
        {Divide, Percent, 0, 10, 0},
        {Divide, Percent, 50, 0, -1},
        {Divide, Percent, 50, std::numeric_limits<float>::quiet_NaN(), -1},
        {unknownCalculation, Value, 100, 5, -1},
        {Add, unknownType, 100, 5, -1},
    });
}

TEST(Modifiers, CalculateInts) {
    constexpr int lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();
    // Integers are divided by one hundred before they are multiplied: 250 / 100 = 2, times 10 is
    // 20, so the sum is 270 and the quotient 250 / 20 = 12. For 99 the percentage is 0 and the
    // division yields 0, while a parameter of 0 yields -1. Sums and products wrap around: 65536 *
    // 65536 is 2 to the 32nd, which leaves 0.
    ExpectResults<int>({
        {Add, Value, 100, 5, 105},
        {Add, Value, highest, 1, lowest},
        {Subtract, Value, 100, 5, 95},
        {Multiply, Value, 100, 2, 200},
        {Multiply, Value, 65536, 65536, 0},
        {Divide, Value, -7, 2, -3},
        {Divide, Value, 7, 0, -1},
        {Add, Percent, 250, 10, 270},   // what lies below one hundred has no percent
        {Subtract, Percent, 250, 10, 230},
        {Multiply, Percent, 250, 10, 5000},
        {Divide, Percent, 250, 10, 12},
        {Divide, Percent, -250, 10, 12},
        {Divide, Percent, 99, 10, 0},
        {Divide, Percent, 250, 0, -1},
        {unknownCalculation, Percent, 250, 10, -1},
        {Add, unknownType, 250, 10, -1},
    });
}

TEST(Modifiers, AreEqualByTheirGuid) {
    const Guid guid = Guid::New();
    const auto first = Modifier(Add, Value, 1.0f, guid), second = Modifier(Multiply, Percent, 2.0f, guid);
    // The hash has to follow the guid alone, as equality does, or equal modifiers would land in
    // different buckets of a hashed container.
    const std::hash<BaseModifier<float>> hash;
    EXPECT_EQ(*first, *second);
    EXPECT_EQ(hash(*first), hash(*second));
    EXPECT_FALSE(*Modifier(Add, Value, 1.0f) == *Modifier(Add, Value, 1.0f));
}

TEST(ModifiersContainer, AppliesByKindAndThenInOrder) {
    ModifiersFloatContainer container;
    EXPECT_EQ(container.GetCalculatedValue(), 0);
    container.SetBaseValue(10);
    // Added first but applied second, since additions go before multiplications: (10 + 5) * 2 =
    // 30, where the order of arrival would give 25.
    container.AddModifier({}, Modifier(Multiply, Value, 2.0f));
    container.AddModifier({}, Modifier(Add, Value, 5.0f));
    EXPECT_EQ(container.GetCalculatedValue(), 30);
    // A value handed in is calculated afresh, (1 + 5) * 2 = 12, and does not replace the kept
    // result for the base value.
    EXPECT_EQ(container.GetCalculatedValue(1), 12);
    EXPECT_EQ(container.GetCalculatedValue(), 30);

    container.Clear();
    EXPECT_EQ(container.GetCalculatedValue(), 30) << "until something marks it as changed";
    // Reset marks the container as changed and keeps the base value of 10, which Clear left hidden
    // behind the old result.
    container.Reset();
    EXPECT_EQ(container.GetCalculatedValue(), 10);
}

TEST(ModifiersContainer, MeasuresOnTheBaseValue) {
    struct Case {
        std::vector<foundation::Ref<DefaultFloatModifier>> modifiers;
        float result;
    };
    // Modifiers are measured on the base of 100 and not on each other's results, so 10 percent
    // added twice gives 120 and not 121. A multiplication adds its product to the total, 100 + 200
    // = 300, and a division takes its quotient off, 100 - 25 = 75.
    const Case cases[]{
        {{}, 100},
        {{Modifier(Add, Percent, 10.0f)}, 110},
        {{Modifier(Add, Percent, 10.0f), Modifier(Add, Percent, 10.0f)}, 120},
        {{Modifier(Add, Value, 5.0f)}, 105},
        {{Modifier(Subtract, Percent, 10.0f)}, 10},
        {{Modifier(Subtract, Value, 5.0f)}, 95},
        {{Modifier(Multiply, Value, 2.0f)}, 300},
        {{Modifier(Multiply, Percent, 10.0f)}, 1100},
        {{Modifier(Divide, Value, 4.0f)}, 75},
        {{Modifier(Divide, Percent, 10.0f)}, 90},
    };
    for (const auto& [modifiers, result] : cases) {
        BaseValueModifiersFloatContainer container;
        container.SetBaseValue(100);
        for (const auto& modifier : modifiers) container.AddModifier({}, modifier);
        EXPECT_EQ(container.GetCalculatedValue(), result) << "case " << &result - &cases[0].result;
    }
}

// The parameters of what is left, in order.
auto Left(const auto& container) {
    std::vector<float> parameters;
    for (const auto& entry : container.Modifiers()) parameters.push_back(entry.Modifier->GetValue());
    return parameters;
}

TEST(ModifiersContainer, RemovesWhatMatches) {
    const Guid laser = Guid::New(), saw = Guid::New(), guid = Guid::New();
    // Three of the four share one guid and so count as equal; only owner, kind and Id can tell
    // them apart.
    const auto first = Modifier(Add, Value, 1.0f, guid), second = Modifier(Add, Value, 2.0f, guid),
               third = Modifier(Multiply, Value, 3.0f, guid), other = Modifier(Add, Value, 4.0f);
    second->Id = 7;
    // Builds the same container anew for each removal. Before it the order is 1, 2, 4, 3, as the
    // multiplication goes behind the additions.
    const auto after = [&](auto remove) {
        ModifiersFloatContainer container;
        container.AddModifier(laser, third);
        container.AddModifier(laser, first);
        container.AddModifier(saw, second);
        container.AddModifier(saw, other);
        remove(container);
        return Left(container);
    };
    // Owner, guid and kind must all match. The argument was added under saw, but it equals first,
    // which laser owns, so first goes; third has the same owner and guid but is a multiplication
    // and stays.
    EXPECT_THAT(after([&](auto& all) { all.RemoveModifier(laser, second, false); }), ElementsAre(2, 4, 3));
    EXPECT_THAT(after([&](auto& all) { all.RemoveModifier(saw); }), ElementsAre(1, 3));
    // With true the search stops at the first match within a kind but goes on to the next kind, so
    // 1 and 3 go and 2 stays. With false every match goes.
    EXPECT_THAT(after([&](auto& all) { all.RemoveModifier(guid, true); }), ElementsAre(2, 4));
    EXPECT_THAT(after([&](auto& all) { all.RemoveModifier(guid, false); }), ElementsAre(4));
    EXPECT_THAT(after([&](auto& all) { all.RemoveModifier(7, true); }), ElementsAre(1, 4, 3));
    EXPECT_THAT(after([&](auto& all) { all.RemoveModifier(Guid::New(), false); }), ElementsAre(1, 2, 4, 3));
    // This case has to stay last: the modifiers are shared by all cases, and first remains a
    // division from here on.
    EXPECT_THAT(after([&](auto& all) {
                    first->CalculationType = Divide;   // it still goes
                    all.RemoveModifier(laser, first, false);
                }),
                ElementsAre(2, 4, 3));
}

TEST(ModifiersContainer, RefusesAnEqualModifierOfTheSameKind) {
    const Guid guid = Guid::New();
    ModifiersFloatContainer container;
    // The owners differ and do not matter here. The guid is compared within a kind, so the second
    // addition is refused and the division gets in.
    container.AddUniqueModifier(Guid::New(), Modifier(Add, Value, 1.0f, guid));
    container.AddUniqueModifier(Guid::New(), Modifier(Add, Value, 2.0f, guid));
    container.AddUniqueModifier(Guid::New(), Modifier(Divide, Value, 3.0f, guid));
    EXPECT_THAT(Left(container), ElementsAre(1, 3));
}

TEST(ModifiersContainer, RefusesWhatCannotBeCalculated) {
    ModifiersFloatContainer container;
    EXPECT_THROW(container.AddModifier({}, nullptr), std::invalid_argument);
    EXPECT_THROW(container.RemoveModifier({}, nullptr, false), std::invalid_argument);
    EXPECT_THROW(container.AddUniqueModifier({}, Modifier(unknownCalculation, Value, 1.0f)), std::out_of_range);
    EXPECT_TRUE(container.Modifiers().empty());
}

// Takes itself off its container when it is applied.
struct FleetingModifier final : DefaultModifier<int> {
    explicit FleetingModifier(ModifiersIntContainer& container) : container(container) {}
    // The container can be changed from a const method because the member is a reference, and
    // constness does not reach through it.
    void Modify(int&) const override { container.RemoveModifier(Guid, false); }
    ModifiersIntContainer& container;
};

TEST(ModifiersContainer, AChangeDuringAWalkEndsItWithAnError) {
    ModifiersIntContainer container;
    const auto add = [&] { container.AddModifier({}, new DefaultIntModifier); };
    add();
    add();
    // The predicate returns false to keep the walk going, so the step after the addition is the
    // one that notices it.
    EXPECT_THROW(container.Contains([&](const auto&) { return add(), false; }), std::logic_error);
    EXPECT_THROW(for (const auto& entry : container.Modifiers()) container.RemoveModifier(entry.ModifiersOwner);
                 , std::logic_error);
    container.AddModifier({}, new FleetingModifier(container));
    EXPECT_THROW(container.GetForceCalculatedValue(), std::logic_error);

    // Puts an entry in, so that the predicate below is called at least once.
    add();
    const auto removeNone = [&](const auto&) { return container.RemoveModifier(Guid::New()), false; };
    EXPECT_FALSE(container.Contains(removeNone)) << "nothing has changed";
}

TEST(OutModifiersContainer, ModifiesWhatIsHandedIn) {
    const Guid laser = Guid::New(), saw = Guid::New();
    OutModifiersContainer<IModifier<float>, float> container;
    const auto calculated = [&](float value) {
        // The result is written into the argument, which is why the lambda takes its value by copy
        // and returns it.
        container.GetCalculatedValue(value);
        return value;
    };
    EXPECT_EQ(calculated(7), 7);
    const auto twice = Modifier(Multiply, Value, 2.0f);
    container.AddModifier(laser, twice);
    // Uniqueness is judged within a kind: laser already owns a multiplication, yet its first
    // addition gets in. The result is (7 + 1) * 2 = 16; with the tripling it would be 48.
    container.AddUniqueModifier(laser, Modifier(Add, Value, 1.0f));
    container.AddUniqueModifier(laser, Modifier(Add, Value, 1.0f));                             // the owner has one
    container.AddUniqueModifier(saw, Modifier(Multiply, Value, 3.0f, twice->ModifierGuid()));   // a repeated guid
    EXPECT_EQ(calculated(7), 16);

    twice->Value = 10;
    EXPECT_EQ(calculated(7), 16) << "kept, since nobody has told of the change";
    // The kept result belongs to the last value handed in, so a different one is calculated with
    // the new factor: (1 + 1) * 10 = 20.
    EXPECT_EQ(calculated(1), 20);
    // A removal does mark the container as changed: the same 1 that gave 20 is now calculated
    // again.
    container.RemoveModifier(laser);
    EXPECT_EQ(calculated(1), 1);
}

}   // namespace
