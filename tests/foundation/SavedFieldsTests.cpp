/*
 * Tests the JSON form of save files, which shares a member table with designer data but picks
 * other members and may give them other names. A load that fails must leave the record as it was.
 * Times are written as local time with its offset, so the tests switch the time zone of the
 * process between writing and reading.
 */
#include "foundation/SavedFields.h"

#include <gmock/gmock.h>

#include <cstdlib>

using namespace foundation;

namespace {

// Each member takes a different way: colour is in designer data only, opened in saves only, and
// hours in both. Pages is in both too, but under a capital letter in saves.
struct Diary {
    static FieldTable Fields() {
        return TableOf<&Diary::colour, Saved<&Diary::pages, "Pages">, Saved<Runtime<&Diary::opened>>,
                       Saved<&Diary::hours>>();
    }
    int colour = 1, pages = 2;
    DateTime opened;
    float hours = 0;
};

void Load(Diary& diary, std::string_view text) {
    const Where where("save");
    ReadSavedFields(ParseJson(text, where), &diary, Diary::Fields(), where);
}

// Sets the time zone for one scope and puts the former one back. TZ belongs to the whole process,
// so no other thread may work with local time meanwhile.
class TimeZone {
public:
    explicit TimeZone(const char* zone) { Set(zone); }
    ~TimeZone() { Set(before ? before->c_str() : nullptr); }

private:
    static void Set(const char* zone) {
        zone ? setenv("TZ", zone, 1) : unsetenv("TZ");
        // Makes the C library take over the changed TZ.
        tzset();
    }
    // Filled before the constructor's body changes TZ. It holds a copy, as setenv may make the
    // text from getenv invalid, and stays empty if TZ was not set, so that it is unset again.
    const std::optional<std::string> before = getenv("TZ") ? std::optional<std::string>(getenv("TZ")) : std::nullopt;
};

TEST(SavedFields, ARecordWithABadMemberChangesNothing) {
    // Where a good Pages of 9 stands before the bad member, pages must still be 2 afterwards. 1e39
    // fits a double but not a float, 1e999 not even a double, and 2026-01-01 lacks the time of
    // day.
    for (const char* const text : {R"({"Pages":9,"hours":1e39})", R"({"Pages":9,"opened":null})", R"({"Pages":1.5})",
                                   R"({"Pages":9,"opened":"2026-01-01"})", R"({"Pages":1e999})", "null"}) {
        Diary diary;
        EXPECT_THROW(Load(diary, text), DataError) << text;
        EXPECT_EQ(diary.pages, 2);
    }
}

TEST(SavedFields, ARuntimeMemberIsNoDesignerData) {
    Diary diary;
    EXPECT_THROW(ReadFields({{"opened", "2026-01-01T00:00:00"}}, &diary, Diary::Fields(), Where("data")), DataError);
    EXPECT_EQ(WriteFields(&diary, Diary::Fields()).dump(), R"({"colour":1,"pages":2,"hours":0.0})");
}

TEST(SavedFields, ADateTimeIsLocalAndMeansTheSameMomentInEveryZone) {
    const Diary written{.opened = {1'750'000'000'250}};
    std::string text;
    {
        // The sign in TZ counts west of Greenwich: WST3:30 is UTC-03:30, and EST-2 below is
        // UTC+02:00. The moment 15:06:40 UTC is thus written as 11:36:40.
        const TimeZone west("WST3:30");
        text = WriteSavedFields(&written, Diary::Fields()).dump();
    }
    EXPECT_EQ(text, R"({"Pages":2,"opened":"2025-06-15T11:36:40.250-03:30","hours":0.0})");

    const TimeZone east("EST-2");
    // Three spellings of one moment: with an offset, in UTC with digits beyond the millisecond
    // that are dropped, and without a zone, which is read as local time, here two hours ahead.
    for (const std::string& record : {text, std::string(R"({"opened":"2025-06-15T15:06:40.2500001Z"})"),
                                      std::string(R"({"opened":"2025-06-15T17:06:40.25"})")}) {
        Diary read;
        Load(read, record);
        EXPECT_EQ(read.opened, written.opened) << record;
    }
    // Starts from a real moment, so the first day of year 1 is seen to reset it to an empty
    // DateTime.
    Diary zero = written;
    Load(zero, R"({"opened":"0001-01-01T00:00:00"})");
    EXPECT_EQ(zero.opened, DateTime{});
}

}   // namespace
