/*
 * Tests the promises that callers of the small base helpers lean on: a list may change while it is
 * visited, a subscription may end before or after its event, a counted object lives as long as its
 * last reference, and guids and random ranges keep their form and limits. The tests share no state
 * but the random generator, which its test seeds first.
 */
#include "foundation/Event.h"
#include "foundation/Guid.h"
#include "foundation/Random.h"
#include "foundation/Ref.h"
#include "foundation/SteadyList.h"

#include <gtest/gtest.h>

#include <stdexcept>
#include <vector>

using namespace foundation;

namespace {

TEST(SteadyList, VisitsEachRemainingEntryOnceWhileItChanges) {
    int numbers[] = {0, 1, 2, 3, 4};
    SteadyList<int*> list;
    for (int i = 0; i < 4; ++i) list.Add(&numbers[i]);
    const auto remove = [&](int* number) { list.RemoveFirst([=](const int* other) { return other == number; }); };

    std::vector<int> called;
    // At 1 the entries 0, 1 and 2 go and 4 is added. The inner visit starts after that and sees 3
    // and 4, noted as 13 and 14. The outer one skips the removed 2, goes on to 3 and leaves out 4,
    // which came after its start.
    list.ForEach([&](int* number) {
        called.push_back(*number);
        if (*number != 1) return;
        remove(&numbers[0]);
        remove(&numbers[1]);
        remove(&numbers[2]);
        list.Add(&numbers[4]);
        list.ForEach([&](int* inner) { called.push_back(*inner + 10); });
    });
    EXPECT_EQ(called, (std::vector{0, 1, 13, 14, 3}));
    EXPECT_EQ(list.Count(), 2u);

    // The first call removes 3 and throws. The visit after it shows that the list still works and
    // holds only 4.
    EXPECT_THROW(list.ForEach([&](int* number) {
        remove(number);
        throw std::runtime_error("foreign code");
    }),
                 std::runtime_error);
    called.clear();
    list.ForEach([&](int* number) { called.push_back(*number); });
    EXPECT_EQ(called, (std::vector{4}));
}

TEST(Event, ASubscriptionEndsWithItsOwnerAndMayOutliveTheEvent) {
    int calls = 0;
    // Stands outside the event's block, so it ends after the event and must then do nothing.
    Subscription kept;
    {
        Event<int> event;
        kept = event.Subscribe([&](int number) { calls += number; });
        {
            const Subscription brief = event.Subscribe([&](int) { calls += 100; });
            // Both subscribers answer: 1 + 100. The next Invoke finds only the kept one, which
            // makes 102.
            event.Invoke(1);
        }
        event.Invoke(1);
    }
    EXPECT_EQ(calls, 102);
}

// Has neither a count nor a virtual destructor, so a reference to it must count and delete through
// the Counted part of the object.
struct Interface {
    virtual int Answer() const = 0;
};
struct Object : Counted, Interface {
    explicit Object(int* deaths) : deaths(deaths) {}
    ~Object() override { ++*deaths; }
    int Answer() const override { return 42; }
    int* deaths;
};

TEST(Ref, TheLastRefDestroysTheObjectThroughAnyInterface) {
    int deaths = 0;
    InterfaceRef<Interface> face;
    {
        const Ref<Object> object = new Object(&deaths);
        const Ref<Counted> base = object;
        // After this block face alone keeps the object alive; emptying it below brings the one
        // death.
        face = object.get();
    }
    EXPECT_EQ(face->Answer(), 42);
    EXPECT_EQ(deaths, 0);
    face = {};
    EXPECT_EQ(deaths, 1);
}

TEST(Guid, TextFormReadsBack) {
    const Guid guid = Guid::New();
    EXPECT_EQ(Guid::Parse(guid.Text()), guid);
    // Index 14 is the first digit of the third group, after 8 digits, a dash, 4 digits and a dash.
    // It holds the version, and 4 means random.
    EXPECT_EQ(guid.Text()[14], '4');
    // The second text is two digits short; the third has the right length but ends in a letter
    // that is no hex digit.
    for (const char* wrong : {"", "0f8fad5b-d9cb-469f-a165-7086772895", "0f8fad5b-d9cb-469f-a165-70867728950g"})
        EXPECT_FALSE(Guid::Parse(wrong));
}

TEST(Random, RangesKeepTheirEnds) {
    Random::Seed(7);
    // The upper end is left out for whole numbers, so -1 to 2 gives -1, 0 or 1, but an empty range
    // gives its one value. Real numbers may reach both ends, which may come in either order.
    EXPECT_EQ(Random::Range(5, 5), 5);
    bool isLowSeen = false, isHighSeen = false;
    for (int i = 0; i < 200; ++i) {
        const int number = Random::Range(-1, 2);
        ASSERT_TRUE(number >= -1 && number < 2);
        isLowSeen |= number == -1;
        isHighSeen |= number == 1;
        const float real = Random::Range(2.0f, -2.0f);
        ASSERT_TRUE(real >= -2 && real <= 2);
    }
    EXPECT_TRUE(isLowSeen && isHighSeen);
}

}   // namespace
