/*
 * Pins down how counters and reactive values behave at their edges: rescaling with the maximum,
 * clamping, reset, notification, and the saved and packed forms. One template runs the same table
 * against three counter types, so float and integer counters owe the same results. The reactive
 * tests collect what a subscriber hears in a vector and compare it at the end, so the order of
 * assignments inside a test is part of what is checked.
 */
#include "foundation/PackedFields.h"
#include "foundation/SavedFields.h"
#include "framework/core/counters/Counters.h"
#include "framework/core/counters/ReactiveValue.h"
#include "framework/core/helpers/ReflectionHelpers.h"
#include "tests/framework/core/counters/TestModifiers.h"

#include <gmock/gmock.h>

#include <atomic>
#include <thread>

using namespace VOSKFramework::Core;
using testing::ElementsAre;

namespace {

// The current value keeps its share of the maximum while a modifier is there, and has it back afterwards.
template <class Counter> void ExpectRescaling() {
    using T = typename Counter::T;
    struct Case {
        T value, base, change, withModifier, afterwards;
    };
    // The share may lie outside 0 to 1 and is not clamped: 200 of 100 becomes 400 of 200. With a
    // base of 0 or less the value jumps to the new maximum, 30 of -5 becoming 75 of 75, and the
    // removal then takes it to the old maximum of -5 instead of the 30 it had.
    for (const auto& [value, base, change, withModifier, afterwards] : std::initializer_list<Case>{
             {100, 100, 50, 150, 100},
             {50, 100, 100, 100, 50},
             {0, 100, 50, 0, 0},
             {-10, 100, 100, -20, -10},
             {200, 100, 100, 400, 200},
             {30, 0, 80, 80, 0},   // without a maximum there is no share
             {30, -5, 80, 75, -5},
         }) {
        Counter counter;
        counter.Setup(1, base);
        counter.SetValue(value);
        const auto modifier = Modifier(Add, Value, change);
        // The owner is the default Guid, the same one the removal below passes.
        counter.AddModifier({}, modifier);
        EXPECT_EQ(counter.Value(), withModifier) << value << " of " << base;
        EXPECT_EQ(counter.CalculatedMaxValue(), base + change);
        counter.RemoveModifier(foundation::Guid(), modifier, false);
        EXPECT_EQ(counter.Value(), afterwards) << value << " of " << base;
    }
}

TEST(ModifiableCounter, KeepsItsShareOfTheMaximum) {
    ExpectRescaling<ModifiableFloatCounter>();
    ExpectRescaling<ModifiableFloatCounterGeneric<BaseValueModifiersFloatContainer>>();
    ExpectRescaling<ModifiableIntCounter>();

    ModifiableIntCounter large;
    large.Setup(1, 2'000'000'000);
    large.SetValue(1'500'000'000);
    // The maximum drops to 666,666,666, and three quarters of that are 499,999,999.5. Multiplying
    // 1,500,000,000 by the new maximum first would not fit into 32 bits.
    large.AddModifier({}, Modifier(Divide, Value, 3));
    EXPECT_EQ(large.Value(), 499'999'999) << "truncated, without an overflow on the way";
}

TEST(ModifiableCounter, StopsAtTheMaximumOnly) {
    ModifiableFloatCounter counter;
    counter.Setup(1, 100);
    counter.ChangeValue(-10);
    EXPECT_EQ(counter.SetupValue(), 90);
    counter.ChangeValue(1000);
    EXPECT_EQ(counter.Value(), 100);
    counter.ChangeValue(-210);
    EXPECT_EQ(counter.Value(), -110);
    // SetValue is not held to the maximum, so 500 stands above 100. ChangeValue is, and even a
    // change of zero brings the value down to 100.
    counter.SetValue(500);
    EXPECT_EQ(counter.Value(), 500);
    counter.ChangeValue(0);
    EXPECT_EQ(counter.Value(), 100);
}

TEST(ModifiableCounter, StartsAnew) {
    ModifiableFloatCounter real;
    ModifiableIntCounter whole;
    // The modifier comes before Setup, which raises the maximum to 40 + 50 = 90 but leaves the
    // value at the base of 40. Reset drops the modifier.
    const auto prepare = [](auto& counter, auto modifier) {
        counter.AddModifier({}, modifier);
        counter.Setup(1, 40);
        EXPECT_EQ(counter.Value(), 40);
        EXPECT_EQ(counter.CalculatedMaxValue(), 90);
        counter.SetValue(60);
        counter.Reset();
        EXPECT_EQ(counter.CalculatedMaxValue(), 40);
    };
    prepare(real, Modifier(Add, Value, 50.0f));
    prepare(whole, Modifier(Add, Value, 50));
    // The two counter types part here: Reset takes the float value back to 40, while the integer
    // one keeps its 60 above a maximum of 40.
    EXPECT_EQ(real.Value(), 40);
    EXPECT_EQ(whole.Value(), 60);

    real.AddModifier({}, Modifier(Add, Value, 50.0f));
    // Dispose empties the list without marking the maximum as changed, so the 90 calculated before
    // is still returned.
    real.Dispose();
    EXPECT_TRUE(real.GetModifiers().empty());
    EXPECT_EQ(real.CalculatedMaxValue(), 90) << "until something marks it as changed";
}

TEST(Counters, PlainOnesHaveNoBounds) {
    // The id comes first, then the value: 5 - 8 gives -3, with no stop at zero.
    DefaultIntCostCounter counter(7, 5);
    counter.ChangeValue(-8);
    EXPECT_EQ(counter.Value(), -3);
    EXPECT_EQ(static_cast<ICostCounter&>(counter).Id(), 7);
}

TEST(CompositeValueHolder, LinksOneWayAtATime) {
    DefaultFloatCounter counter(5);
    CompositeValueHolder<float> first, second;
    EXPECT_THROW(first.Id(), std::logic_error);
    first.CurrentCounter = &counter;
    // Setting NextLink leaves the other holder's back link alone, so a chain that is walked both
    // ways needs both ends set.
    first.NextLink = &second;
    EXPECT_EQ(first.Id(), 5);
    EXPECT_EQ(second.Prev(), nullptr);
}

TEST(ReactiveValue, TellsOfChanges) {
    ReactiveValue<int> value(1);
    std::vector<int> heard;
    const auto subscription = value.OnChange([&](int now) { heard.push_back(now); });
    // Assigning the value it already has is silent, Signal repeats the current value, and after
    // Dispose nothing is heard: hence 2 twice, and neither 1 nor 3.
    value.CurrentValue(1);
    value.CurrentValue(2);
    value.Signal();
    value.Dispose();
    value.CurrentValue(3);
    EXPECT_THAT(heard, ElementsAre(2, 2));

    foundation::ReadValue(foundation::Json(4), value, foundation::Where("test"));
    EXPECT_EQ(foundation::WriteValue(value), 4);
}

struct Wallet {
    // Gold and Name go into the save, while Energy has only its key for packing and is absent from
    // the saved document. Gold also refuses a negative number when it is read.
    static foundation::FieldTable Fields() {
        using namespace foundation;
        return TableOf<Keyed<SavedCount<&Wallet::Gold>, 0>, Keyed<Saved<Runtime<&Wallet::Name>>, 1>,
                       Keyed<Runtime<&Wallet::Energy>, 2>>();
    }
    ReactiveValue<int> Gold;
    ReactiveValue<std::string> Name;
    ReactiveValueClamped<float> Energy{1, 0, 10};
};

TEST(ReactiveValue, IsSavedAndPackedAsItsBareValue) {
    const foundation::Where where("test");
    Wallet wallet;
    std::vector<int> heard;
    const auto subscription = wallet.Gold.OnChange([&](int now) { heard.push_back(now); });
    foundation::ReadFields({{"Gold", 4}}, &wallet, Wallet::Fields(), where);
    // The -4 is assigned before the error is thrown, so the subscriber hears it all the same.
    EXPECT_THROW(foundation::ReadFields({{"Gold", -4}}, &wallet, Wallet::Fields(), where), foundation::DataError);
    const foundation::Json save{{"Gold", 5}, {"Name", "Ann"}};
    foundation::ReadSavedFields(save, &wallet, Wallet::Fields(), where);
    EXPECT_EQ(foundation::WriteSavedFields(&wallet, Wallet::Fields()), save);

    foundation::Bytes packed;
    foundation::PackWriter writer(packed);
    foundation::PackFields(writer, &wallet, Wallet::Fields());
    // Both values move away from what was packed, so that finding 5 and 1 again proves that they
    // came from the bytes. Unpacking notifies like an assignment, which is the last 5 heard.
    wallet.Gold.CurrentValue(6);
    wallet.Energy.CurrentValue(7);
    foundation::UnpackFields(foundation::PackedDocument(packed, where).Root(), &wallet, Wallet::Fields(), where);
    EXPECT_EQ(wallet.Energy.CurrentValue(), 1);
    EXPECT_THROW(Helpers::ReflectionHelpers::SetPrivateFieldValue(wallet, "Gold", 8), std::bad_cast)
        << "its subscribers would not hear of it";
    EXPECT_THAT(heard, ElementsAre(4, -4, 5, 6, 5));
}

TEST(ReactiveValue, TakesSubscribersFromAnyThread) {
    ReactiveValue<int> value;
    std::atomic<int> calls = 0;
    std::atomic<int> left = 2;
    const auto subscribe = [&] {
        for (int i = 0; i < 300; ++i) {
            // Forget lets a callback outlive its Subscription, so two threads with 300 passes each
            // leave 600 callbacks behind.
            foundation::Subscription stays = value.OnChange([&](int) { ++calls; });
            const foundation::Subscription goes = value.OnChange([](int) {});
            stays.Forget();
        }
        --left;
    };
    // Declared last, the threads are joined before the variables they refer to are destroyed.
    const std::jthread first(subscribe), second(subscribe);
    while (left > 0) value.Signal();
    // Both loops are over once left is zero, so the count restarts here and a single Signal has to
    // reach each remaining callback once.
    calls = 0;
    value.Signal();
    EXPECT_EQ(calls, 600);
}

TEST(ReactiveValueClamped, StaysWithinItsBounds) {
    ReactiveValueClamped<int> value(50, 0, 10);
    std::vector<int> heard;
    const auto subscription = value.OnChange([&](int now) { heard.push_back(now); });
    // The second 15 is clamped to 10 again, which is no change and is not heard.
    for (const int next : {15, 15, -3}) value.CurrentValue(next);
    // Where the maximum lies below the minimum, the maximum wins: 0 ends up as -5.
    value.SetMax(-5);
    value.CurrentValue(0);
    EXPECT_THAT(heard, ElementsAre(10, 0, -5));
}

}   // namespace
