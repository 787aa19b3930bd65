/*
 * Pins down how the collections behave at their edges: order after removal, bad indexes, changes
 * during a walk, reuse of pooled memory and growth of hash tables. The tests share no state, apart
 * from pools behind VOSKPooledArray and the seeded random generator. Many expected values depend
 * on the exact order of the calls before them, so a step inserted in the middle of a test changes
 * what the later lines should see.
 */
#include "framework/core/collections/CollectionsExtentions.h"
#include "framework/core/collections/IntHashMap.h"
#include "framework/core/collections/IntHashSet.h"
#include "framework/core/collections/ObjectPool.h"
#include "framework/core/collections/ReadonlyCollections.h"
#include "framework/core/collections/UShortFastList.h"
#include "framework/core/collections/VOSKList.h"
#include "framework/core/collections/VOSKPooledArray.h"

#include <gmock/gmock.h>

#include <map>
#include <memory>
#include <string>
#include <thread>

using namespace VOSKFramework::Core;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;
using testing::UnorderedElementsAre;

namespace {

VOSKList<char> Letters(std::string_view text) {
    VOSKList<char> list;
    for (const char letter : text) list.Add(letter);
    return list;
}

std::string Text(const VOSKList<char>& list) { return {list.Data.begin(), list.Data.end()}; }

}   // namespace

TEST(VOSKList, RemovesInOrderOrByMovingTheLastIntoTheHole) {
    VOSKList<char> list = Letters("abcde");
    EXPECT_TRUE(list.Remove('b'));
    EXPECT_EQ(Text(list), "acde");
    // The last element fills the hole: 'e' moves to index 0 and "acde" becomes "ecd". Remove above
    // keeps the order instead.
    EXPECT_TRUE(list.RemoveSwap('a'));
    EXPECT_EQ(Text(list), "ecd");
    char moved = 0;
    EXPECT_TRUE(list.RemoveAtSwap(0, moved));
    EXPECT_EQ(moved, 'd');
    // Index 1 of "dc" is the last element, so nothing has to move, and the call still returns
    // true.
    EXPECT_TRUE(list.RemoveAtSwap(1));
    EXPECT_EQ(Text(list), "d");
    EXPECT_FALSE(list.RemoveSwap('x'));
    // The result is false although 'd' does go, as the count of 0 shows. False therefore doesn't
    // prove that the value was absent.
    EXPECT_FALSE(list.RemoveSwap('d'));   // the only one
    EXPECT_EQ(list.Count(), 0);
}

TEST(VOSKList, RefusesAnIndexThatIsNotThere) {
    VOSKList<char> list = Letters("ab");
    EXPECT_THROW(list[2], std::out_of_range);
    EXPECT_THROW(list.RemoveAt(-1), std::out_of_range);
    EXPECT_THROW(list.RemoveAtSwap(2), std::out_of_range);
    EXPECT_THROW(VOSKList<char>().RemoveAtSwap(0), std::out_of_range);
    EXPECT_EQ(Text(list), "ab");
}

TEST(VOSKList, AppendsItselfAndGrowsToAnIndex) {
    VOSKList<std::string> list;
    list.Add("a");
    list.Add("b");
    // The source is the list that grows, so the append must copy just the two elements present at
    // the start and must not read from storage it has left behind.
    list.AddListRange(list);
    // With four elements present, index 4 is filled with an empty string so that "f" can stand at
    // 5. The next Add then returns 6.
    EXPECT_EQ(list.AddToIndex("f", 5), 5);
    EXPECT_THAT(list.Data, ElementsAre("a", "b", "a", "b", "", "f"));
    EXPECT_EQ(list.Add("g"), 6);
}

TEST(VOSKList, MayChangeWhileItIsWalked) {
    VOSKList<int> list;
    list.Add(1);
    std::vector<int> seen;
    // When 4 is seen the list has become 1, 2, 4, 8. Removing 1 leaves three elements, so the next
    // position, 3, is past the end and 8 is never visited.
    for (const int number : list) {
        seen.push_back(number);
        if (number < 100) list.Add(number * 2);   // moves the elements elsewhere again and again
        if (number == 4) list.Remove(1);          // shifts 16 past the walk
    }
    EXPECT_THAT(seen, ElementsAre(1, 2, 4));
}

TEST(VOSKList, HoldsTruthValues) {
    VOSKList<bool> list;
    for (const bool value : {true, false, true, false}) list.Add(value);
    // The last false replaces the first true, giving false, false, true. After list[0] is set,
    // AddToIndex pads index 3 with false and puts true at 4.
    EXPECT_TRUE(list.RemoveSwap(true));
    list[0] = true;
    list.AddToIndex(true, 4);
    EXPECT_THAT(list.ToArray(), ElementsAre(true, false, true, false, true));
    EXPECT_EQ(ReadonlyVOSKList(list)[4], true);
    int count = 0;
    for (const bool value : list) count += value;
    EXPECT_EQ(count, 3);
}

TEST(VOSKPooledArray, ComesFromThePoolAndGoesBackOnce) {
    using Array = Helpers::VOSKPooledArray<std::shared_ptr<int>>;
    const auto number = std::make_shared<int>(7);
    Array first = Array::GetArray(1000);
    first.Add(number);
    EXPECT_TRUE(first.Contains(number));
    const auto* place = first.Items.data();
    Array copy = Array::GetCopy(first.Items);
    first.Release();
    // A second release must do nothing. If the array went back twice, the pool could hand the same
    // memory to both second and third below.
    first.Release();
    // The released array has let go of its shared_ptr; had the pool kept it, the count would be 3.
    EXPECT_EQ(number.use_count(), 2);   // here and in the copy
    EXPECT_EQ(copy.FirstOrDefault([](const auto& held) { return *held == 7; }), number);
    EXPECT_EQ(copy.FirstOrDefault([](const auto& held) { return *held == 8; }), nullptr);

    // A request for 0 elements gets the memory that was taken for 1000, so a returned array also
    // serves smaller requests.
    const Array second = Array::GetArray(0), third = Array::GetArray(0);
    EXPECT_EQ(second.Items.data(), place);
    EXPECT_NE(third.Items.data(), place);
}

TEST(VOSKPooledArray, ReturnsFromAnotherThread) {
    using Array = Helpers::VOSKPooledArray<long>;
    Array first = Array::GetArray(0);
    const long* const memory = first.Items.data();
    first.Release();
    for (int i = 0; i < 3; ++i) {
        Array array = Array::GetArray(0);
        EXPECT_EQ(array.Items.data(), memory);
        // The release happens on another thread, yet the next round on this one gets the same
        // memory back. The join makes sure that the release is over before the next GetArray.
        std::thread([&] { array.Release(); }).join();
    }
}

TEST(VOSKPooledArray, RefusesMoreThanItHolds) {
    // A request for 65 gives room for 128. Add doesn't grow a pooled array: the 129th element
    // throws and the count stays as it was.
    auto array = Helpers::VOSKPooledArray<int>::GetArray(65);
    for (int i = 0; i < 128; ++i) array.Add(i);
    EXPECT_THROW(array.Add(128), std::overflow_error);
    EXPECT_EQ(array.Count(), 128);
}

TEST(ObjectPool, HandsOutTheOldestThenMakesNewOnes) {
    int made = 0;
    ObjectPool<int> pool([&] { return ++made; });
    pool.PutObject(10);
    pool.PutObject(20);
    // A braced list is evaluated from left to right, so the three calls run in the order written:
    // 10 and 20 come out first, then the empty pool calls the maker, which returns 1.
    EXPECT_THAT((std::vector{pool.GetObject(), pool.GetObject(), pool.GetObject()}), ElementsAre(10, 20, 1));
    pool.TryAdd(30);
    EXPECT_THAT(pool.ToArrayAndClear(), ElementsAre(30));
    EXPECT_THAT(pool.ToArrayAndClear(), IsEmpty());
    // The pool has just been cleared, so TryTake makes a new object too, and the maker's counter
    // goes from 1 to 2.
    EXPECT_EQ(pool.TryTake(), 2);
    EXPECT_THROW(ObjectPool<int>(nullptr), std::invalid_argument);
    EXPECT_THROW(ObjectPool<int>([] { return 0; }, nullptr), std::invalid_argument);
}

TEST(ObjectPool, LosesNothingBetweenThreads) {
    ObjectPool<int> pool([] { return 1; });
    const auto work = [&] {
        for (int i = 0; i < 1000; ++i) {
            const int first = pool.GetObject(), second = pool.GetObject();
            pool.PutObject(first);
            pool.PutObject(second);
        }
    };
    std::thread other(work);
    work();
    other.join();
    // Each thread holds two objects at once, so at least two must be made. Together they never
    // hold more than four, so a fifth would mean that an object was lost.
    EXPECT_THAT(pool.ToArray(),
                testing::AllOf(testing::Each(1), testing::SizeIs(testing::AllOf(testing::Ge(2), testing::Le(4)))));
}

TEST(ReadonlyCollections, ShowLaterChanges) {
    VOSKList<int> framework;
    std::vector<int> ordinary;
    std::unordered_map<int, std::string> map;
    // The views are taken while the containers are empty and must refer to them, not copy them, or
    // the elements added below would not show.
    const ReadonlyVOSKList<int> frameworkView = framework;
    const ReadonlyList<int> ordinaryView = ordinary;
    const ReadOnlyDictionary<int, std::string> mapView = map;

    framework.Add(1);
    ordinary.push_back(2);
    map[3] = "three";
    EXPECT_THAT(frameworkView.Array(), ElementsAre(1));
    EXPECT_THAT(std::vector(ordinaryView.begin(), ordinaryView.end()), ElementsAre(2));
    EXPECT_EQ(mapView[3], "three");
    EXPECT_EQ(mapView.TryGetValue(4), nullptr);
    EXPECT_THROW(mapView[4], std::out_of_range);
    EXPECT_THROW(ordinaryView[1], std::out_of_range);
}

TEST(HashHelpers, GiveTheNextMask) {
    // Each result is the smallest step not below the minimum, so 3 stays 3 but 4 goes to 15. These
    // values have all their bits set, which lets them serve as masks.
    for (const auto& [minimum, mask] : {std::pair{0, 3}, {3, 3}, {4, 15}, {16, 63}, {65535, 65535}, {65536, 131071}})
        EXPECT_EQ(HashHelpers::GetCapacity(minimum), mask);
    for (const auto& [minimum, mask] : {std::pair{8, 15}, {4095, 4095}, {4096, 16383}, {16384, 65535}})
        EXPECT_EQ(HashHelpers::GetCapacitySmall(minimum), mask);
    EXPECT_EQ(HashHelpers::ExpandCapacity(4), 15);
    EXPECT_EQ(HashHelpers::ExpandCapacity(1073741823), 2146435069);
    EXPECT_THROW(HashHelpers::GetCapacity(1073741824), std::length_error);
}

TEST(IntHashSet, HoldsNegativeNumbersToo) {
    IntHashSet set;
    EXPECT_TRUE(set.Add(-5));
    EXPECT_FALSE(set.Add(-5));
    set.Add(7);
    std::vector<int> values;
    set.CopyTo(values);
    EXPECT_THAT(values, UnorderedElementsAre(-5, 7));
    EXPECT_TRUE(set.Remove(-5));
    EXPECT_FALSE(set.Has(-5));
}

TEST(IntHashMap, KeepsEachEntryInItsSlot) {
    IntHashMap<std::string> map;
    // Keys run from -3 to 1 and land in slots 0 to 4; Add returns the slot, or -1 for a key that
    // is already there.
    for (int key = 0; key < 5; ++key) EXPECT_EQ(map.Add(key - 3, std::to_string(key)), key);
    EXPECT_EQ(map.Add(-3, "again"), -1);
    EXPECT_EQ(map.Set(-2, "one"), 1);
    EXPECT_EQ(map.Remove(-1), "2");
    EXPECT_EQ(map.Remove(-1), std::nullopt);
    // Key 9 takes slot 2, which the removal of -1 has freed. The other entries keep their slots,
    // so indexes held elsewhere stay good.
    EXPECT_EQ(map.Set(9, "nine"), 2);
    *map.TryGetValue(9) += "!";

    std::vector<std::string> values;
    map.CopyTo(values);
    EXPECT_THAT(values, ElementsAre("0", "one", "nine!", "3", "4"));
    std::vector<int> keys;
    map.Remove(0);
    // Key 0 sat in slot 3, and the walk skips that freed slot. It goes in slot order, which is why
    // 9 comes before 1.
    for (const int slot : map) keys.push_back(map.GetKeyByIndex(slot));
    EXPECT_THAT(keys, ElementsAre(-3, -2, 9, 1));
    EXPECT_EQ(map.GetValueByKey(100), "");
    EXPECT_EQ(map.TryGetValue(100), nullptr);
}

TEST(UShortFastList, TellsWhatItMoved) {
    UShortFastList list;
    for (const int value : {9, 5, 7}) list.Add(static_cast<std::uint16_t>(value));
    UShortFastList::ResultSwap moved;
    // 7 moves from index 2 to index 0, and moved reports both, so that a caller who keeps indexes
    // can correct them.
    list.RemoveSwap(9, moved);
    EXPECT_EQ(moved.oldIndex, 2);
    EXPECT_EQ(moved.newIndex, 0);
    list.Sort(0, 2);
    EXPECT_THAT(list.ToArray(), ElementsAre(5, 7));
}

TEST(CollectionsExtentions, ChangeAListOnlyWhereItMatters) {
    std::vector<int> list{1, 2};
    // The flag says whether the element should be present, and the result whether the list had to
    // change.
    EXPECT_FALSE(Helpers::AddOrRemoveElement(list, 1, true));
    EXPECT_TRUE(Helpers::AddOrRemoveElement(list, 3, true));
    EXPECT_TRUE(Helpers::AddOrRemoveElement(list, 1, false));
    EXPECT_FALSE(Helpers::AddOrRemoveElement(list, 1, false));
    EXPECT_THAT(list, ElementsAre(2, 3));

    int a = 1, b = 2;
    VOSKList<int*> pointers;
    for (int* pointer : {static_cast<int*>(nullptr), &a, &a, &b}) pointers.Add(pointer);
    // The predicate dereferences its argument, so RemoveElement must pass over null entries
    // without calling it. The null stays, and both entries for a are removed.
    Helpers::RemoveElement(pointers, [](const int* pointer) { return *pointer == 1; });
    EXPECT_THAT(pointers.Data, ElementsAre(nullptr, &b));

    std::map<int, int*> map{{1, nullptr}, {2, &b}, {3, nullptr}};
    Helpers::RemoveNullValues(map);
    EXPECT_THAT(map, ElementsAre(Pair(2, &b)));
}

TEST(CollectionsExtentions, PickAndShuffleByChance) {
    // A fixed seed makes the run repeatable. Otherwise a shuffle could by chance leave the order
    // as it was and fail the test.
    foundation::Random::Seed(5);
    std::vector<int> list{1, 2, 3, 4, 5, 6, 7, 8};
    const std::vector<int> before = list;
    Helpers::Shuffle(list);
    EXPECT_NE(list, before);
    EXPECT_THAT(list, testing::UnorderedElementsAreArray(before));

    std::vector<int> counts(list.size());
    // The values are 1 to 8, so subtracting 1 gives an index whatever the shuffled order. 800
    // draws make about 100 for each value, well above the limit of 50.
    for (int i = 0; i < 800; ++i) ++counts[Helpers::GetRandomElement(list) - 1];
    EXPECT_THAT(counts, testing::Each(testing::Gt(50)));
    EXPECT_THROW(Helpers::GetRandomElement(std::vector<int>()), std::out_of_range);
    EXPECT_EQ(Helpers::GetRandomOrDefaultElement(std::vector<int>()), 0);
}
