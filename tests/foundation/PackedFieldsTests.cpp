/*
 * Tests the MessagePack form of records, where members have no names and are told apart by their
 * keys as places in an array. Values are packed and unpacked again, compared with known bytes, or
 * read from broken bytes that must be refused with a fitting message. A record that is refused
 * must stay as it was. One test sets the packed form of a count beside its saved JSON form, which
 * has limits of its own.
 */
#include "foundation/PackedFields.h"

#include "foundation/SavedFields.h"
#include "tests/Hex.h"

#include <gmock/gmock.h>

#include <set>

using namespace foundation;

namespace {

// The table lists stops before weight although their keys are 1 and 0, and colour has no key at
// all. So table order, key order and the packed members all differ.
struct Parcel {
    static FieldTable Fields() {
        return TableOf<Keyed<Runtime<&Parcel::stops>, 1>, &Parcel::colour, Keyed<&Parcel::weight, 0>>();
    }
    std::set<int> stops;
    int colour = 0, weight = 0;
};

TEST(PackedFields, MembersStandInKeyOrderAndNilIsAnEmptyCollection) {
    // Weight 300 has key 0 and comes first. The stops follow in the order of the set, -200 before
    // 4; colour 9 is not packed.
    EXPECT_EQ(Pack(Parcel{{4, -200}, 9, 300}), Hex("92 CD 01 2C 92 D1 FF 38 04"));
    EXPECT_THAT(Unpack<Parcel>(Hex("92 01 92 04 03")).stops, testing::ElementsAre(3, 4));
    EXPECT_THAT(Unpack<Parcel>(Hex("92 01 C0")).stops, testing::IsEmpty());
}

TEST(PackedFields, ABadRecordNamesItsFaultAndChangesNothing) {
    const std::pair<Bytes, const char*> cases[]{
        {{}, "is cut off"},
        {Hex("92 05 DD 7F FF FF FF"), "is cut off"},
        {Hex("92 05 C1"), "is no MessagePack"},
        {Hex("92 05 90 00"), "has bytes after its end"},
        {Bytes(100'000, 0x91), "is nested too deeply"},
        {Hex("91 05"), "must have 2 elements"},
        {Hex("92 05 91 CE 80 00 00 00"), "stops[0] must be a 32-bit integer"},
    };
    for (const auto& [bytes, fault] : cases) {
        Parcel parcel;
        const Where where("parcel");
        EXPECT_THAT([&] { UnpackFields(PackedDocument(bytes, where).Root(), &parcel, Parcel::Fields(), where); },
                    testing::ThrowsMessage<DataError>(testing::HasSubstr(fault)));
        // The last fault lies in stops, which comes after weight. A weight of 0 even then shows
        // that nothing is stored before the whole record has proved good.
        EXPECT_EQ(parcel.weight, 0);
    }
}

TEST(PackedFields, TimestampsKeepTheirMilliseconds) {
    // Covers the epoch, a moment before it, one with part of a second, and one whose
    // 200,000,000,000 seconds need more than the 34 bits in MessagePack's eight-byte timestamp.
    for (const std::int64_t time : {0L, -1L, 1'750'000'000'250L, 200'000'000'000'001L})
        EXPECT_EQ(Unpack<DateTime>(Pack(DateTime{time})).unixMilliseconds, time);
}

struct Tally {
    static FieldTable Fields() { return TableOf<Keyed<SavedCount<&Tally::wins>, 0>>(); }
    int wins = 0;
};

TEST(PackedFields, ACountIsCutOnlyForItsSave) {
    // Packing keeps -5 and 2,000,000,000 as they are; only the saved form raises the first to 0
    // and cuts the second to maxSavedCount.
    for (const auto& [wins, saved] : {std::pair{-5, 0}, {2'000'000'000, maxSavedCount}}) {
        const Tally tally{wins};
        EXPECT_EQ(Unpack<Tally>(Pack(tally)).wins, wins);
        EXPECT_EQ(WriteSavedFields(&tally, Tally::Fields())["wins"], saved);
    }
}

TEST(PackedFields, AGapInTheKeysIsAProgrammingError) {
    // Key 1 without a key 0 is a mistake in the table and not in the data, hence logic_error and
    // not DataError.
    EXPECT_THROW(PackedMembers(TableOf<Keyed<&Parcel::weight, 1>>()), std::logic_error);
}

}   // namespace
