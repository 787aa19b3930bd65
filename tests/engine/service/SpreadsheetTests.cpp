/*
 * Reads ranges of sheets from CSV files and from a local web service and expects the same rows of
 * both. An account key makes OpenSpreadsheet ask the service; the settings give its address and
 * certificate. Read answers within the call, while ReadLater returns a task that Await brings to
 * its end by running frames. The other tests break something: a failed read has to log an error
 * and give no rows, whereas an unusable key or answer throws, without quoting what it contained.
 */
#include "engine/service/ServiceAccount.h"
#include "engine/service/Spreadsheet.h"
#include "engine/service/Web.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Files.h"
#include "foundation/Log.h"
#include "tests/engine/service/TestService.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <thread>

using namespace engine;
using foundation::Log;
using testing::Each;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

class SpreadsheetTest : public testing::Test {
protected:
    SpreadsheetTest() { std::filesystem::create_directories(folder); }
    ~SpreadsheetTest() override { std::filesystem::remove_all(folder); }

    // Plays the game loop until the task is done, then takes its result directly instead of
    // through a coroutine. The task must still be open on entry, so do not pass one that may have
    // ended.
    template <class T> T Await(foundation::Task<T> task) {
        using Time = std::chrono::steady_clock;
        EXPECT_FALSE(task.IsDone()) << "an answer within the call";
        // The limit is measured in real time, because the game's clock moves 0.01 seconds a round
        // whatever the service does. The short sleep leaves the processor to the work in the
        // background.
        for (const auto end = Time::now() + std::chrono::seconds(20); !task.IsDone() && Time::now() < end;) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            foundation::Clock::NextFrame(0.01f);
            waits.Tick();
        }
        // An expectation would not do here: without an answer there is no T to return.
        if (!task.IsDone()) throw std::runtime_error("no answer came");
        return task.await_resume();
    }

    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() /
        (std::string("sheet-test-") + testing::UnitTest::GetInstance()->current_test_info()->name());
    // Copies the folder's path, so it has to be declared after it.
    SpreadsheetSettings settings{
        .folder = folder, .documentId = "balance", .applicationName = "tower tests", .scope = "read-only"};
    foundation::Waits waits;
    Log::Capture log;
};

TEST(Csv, ReadsQuotesLineBreaksAndEmptyCells) {
    // An empty line gives a row with one empty cell, but the last line break adds no row. Quotes
    // count only at the start of a cell: 5" gun keeps its mark, while a doubled one inside a
    // quoted cell becomes one. A byte order mark is dropped.
    const std::pair<std::string_view, Rows> cases[] = {
        {"", {}},
        {"a,b\nc", {{"a", "b"}, {"c"}}},
        {"a,,\r\n\r\nb\r\n", {{"a", "", ""}, {""}, {"b"}}},
        {"\"1,5\",\"two\r\nlines\",\"say \"\"hi\"\"\"\n\"\"", {{"1,5", "two\r\nlines", "say \"hi\""}, {""}}},
        {"5\" gun,2\n6\" gun,3", {{"5\" gun", "2"}, {"6\" gun", "3"}}},
        {"\xEF\xBB\xBFLevel,\"Hp\"", {{"Level", "Hp"}}},
    };
    for (const auto& [text, rows] : cases) EXPECT_EQ(ReadCsv(text), rows) << text;
}

TEST_F(SpreadsheetTest, ARangeCutsTheSheet) {
    foundation::WriteFile(folder / "Boss Stats.csv", "Id,Health,Gold,\n1,100,,\n,,,\n3,300,30,x\n,,,\n");
    const auto sheet = OpenSpreadsheet(settings, "");
    // Empty cells at the end of a row and empty rows at the end of a range are cut, but empty rows
    // in between stay, so that a row's index still tells its place. D:D shows it: three empty
    // rows, then the x of row 4. Ranges beyond the sheet's edge are empty without being errors.
    const std::pair<const char*, Rows> cases[] = {
        {"Boss Stats!A2:C", {{"1", "100"}, {}, {"3", "300", "30"}}},
        {"'Boss Stats'!B1:B2", {{"Health"}, {"100"}}},
        {"Boss Stats!D:D", {{}, {}, {}, {"x"}}},
        {"Boss Stats!C4", {{"30"}}},
        {"Boss Stats!AA1:AB9", {}},
        {"Boss Stats!A7:B", {}},
    };
    for (const auto& [range, rows] : cases) EXPECT_EQ(sheet->Read(range), rows) << range;
    EXPECT_THAT(log.entries, IsEmpty());

    // A range without cells, one with row and column swapped and a sheet without a file: each
    // gives exactly one entry, filed under the range as it was asked for.
    for (const char* range : {"Boss Stats", "Boss Stats!2A", "Bos Stats!A2:C"}) {
        log.entries.clear();
        EXPECT_THAT(sheet->Read(range), IsEmpty());
        ASSERT_EQ(log.entries.size(), 1u) << range;
        EXPECT_EQ(log.entries[0].object, range);
    }
}

TEST_F(SpreadsheetTest, ASheetWithAQuoteThatIsNeverClosedIsUnreadable) {
    // The open quote swallows the third row. Even the intact first row is withheld, since a table
    // cut short could pass for a complete one.
    foundation::WriteFile(folder / "Blocks.csv", "1,100\n2,\"200\n3,300\n");
    EXPECT_THAT(OpenSpreadsheet(settings, "")->Read("Blocks!A1:B"), IsEmpty());
    EXPECT_TRUE(log.Has(Log::Level::Error, "Blocks.csv has a quote in row 2 that is never closed"));
}

TEST_F(SpreadsheetTest, AnAnswerOrAKeyThatIsNestedTooDeeplyIsAnError) {
    const std::string deep = R"({"values": )" + std::string(200'000, '[') + std::string(200'000, ']') + R"(, "a": 1})";
    // Both a good and a refused answer have to end in an ordinary exception, not in an exhausted
    // stack.
    for (const int status : {200, 400}) EXPECT_THROW(ReadAnswer({.status = status, .text = deep}), std::runtime_error);
    EXPECT_THROW(OpenSpreadsheet(settings, deep), foundation::DataError);
}

class WebSpreadsheetTest : public SpreadsheetTest {
protected:
    WebSpreadsheetTest() {
        // The service is a member and thus already running here, and the base has created the
        // folder it is given.
        settings.address = service.Address() + "/documents";
        settings.authorities = service.CertificateFile();
    }
    static std::vector<foundation::Task<Rows>> BeginSixReads(Spreadsheet& sheet) {
        std::vector<foundation::Task<Rows>> reads;
        // The tasks are only collected, so all six are under way before one is waited for.
        for (int i = 0; i < 6; ++i) reads.push_back(sheet.ReadLater("Blocks!A2:C"));
        return reads;
    }
    std::vector<Rows> RowsOf(std::vector<foundation::Task<Rows>>& reads) {
        std::vector<Rows> rows;
        // The frames run for one read may finish others too, and Await accepts only a task that is
        // still open.
        for (auto& read : reads) rows.push_back(read.IsDone() ? read.await_resume() : Await(std::move(read)));
        return rows;
    }

    TestService service{folder};
};

TEST_F(WebSpreadsheetTest, GivesTheSameRowsAsTheFolder) {
    // The space and the ampersand have to be encoded in a web address, or the service would see
    // another name. The row with just a comma must become an empty row from both sources.
    foundation::WriteFile(folder / "Waves & more.csv", "Id,Name\n1,\"Troll, old\"\n,\n2,Дракон\n");
    service.ranges["Waves & more!A2:B"] = {{"1", "Troll, old"}, {}, {"2", "Дракон"}};
    service.ranges["Waves & more!A9:B"] = {};
    const auto fromFolder = OpenSpreadsheet(settings, ""), fromWeb = OpenSpreadsheet(settings, service.AccountKey());
    for (const auto& [range, rows] : service.ranges) {
        EXPECT_EQ(fromFolder->Read(range), rows);
        EXPECT_EQ(fromWeb->Read(range), rows);
        EXPECT_EQ(Await(fromFolder->ReadLater(range)), rows);
        EXPECT_EQ(Await(fromWeb->ReadLater(range)), rows);
    }
    EXPECT_THAT(log.entries, IsEmpty());
}

TEST_F(WebSpreadsheetTest, SeveralReadsShareOneTokenUntilItRunsOut) {
    service.ranges["Blocks!A2:C"] = {{"1"}};
    for (const int seconds : {3600, 60}) {   // a minute is too short to be relied on later
        // Six reads begun together share a single token even when it lasts only a minute.
        service.tokenSeconds = seconds;
        service.tokens = 0;
        auto sheet = OpenSpreadsheet(settings, service.AccountKey());
        auto reads = BeginSixReads(*sheet);
        sheet.reset();   // what is on its way still arrives
        EXPECT_THAT(RowsOf(reads), Each(Rows{{"1"}}));
        EXPECT_EQ(service.tokens, 1);
    }
    const auto sheet = OpenSpreadsheet(settings, service.AccountKey());
    EXPECT_EQ(sheet->Read("Blocks!A2:C").size(), 1u);
    EXPECT_EQ(sheet->Read("Blocks!A2:C").size(), 1u);
    // The last round left the count at 1 and the tokens at 60 seconds. The two reads above come
    // one after the other and fetch a token each: 1 + 2 = 3.
    EXPECT_EQ(service.tokens, 3);
}

TEST_F(WebSpreadsheetTest, ReadsThatBeginTogetherEndInTimeHoweverSlowTheService) {
    // Six reads in a row that each waited 0.2 seconds would take 1.2 seconds, more than the second
    // allowed below. Reads after a timeout therefore cannot each wait out the limit again, yet all
    // 6 + 6 = 12 are logged.
    settings.timeLimit = 0.2f;
    for (std::atomic<bool>* const fault : {&service.isSilent, &service.areRowsEndless}) {
        *fault = true;
        log.entries.clear();
        const auto sheet = OpenSpreadsheet(settings, service.AccountKey());
        const auto begin = std::chrono::steady_clock::now();
        auto reads = BeginSixReads(*sheet);
        EXPECT_THAT(RowsOf(reads), Each(IsEmpty()));
        for (int i = 0; i < 6; ++i) EXPECT_THAT(sheet->Read("Blocks!A2:C"), IsEmpty());
        EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(1));
        EXPECT_EQ(log.entries.size(), 12u);
        EXPECT_TRUE(log.Has(Log::Level::Error, "Timeout was reached"));
        *fault = false;
    }
}

TEST_F(WebSpreadsheetTest, ReadsThatNobodyWaitsForAnyMoreEndAtOnce) {
    const auto sheet = OpenSpreadsheet(settings, service.AccountKey());
    // With the token already there, the six reads below get as far as the silent service instead
    // of sharing one sign-in.
    sheet->Read("Blocks!A2:C");   // signs in
    service.isSilent = true;
    auto reads = BeginSixReads(*sheet);
    // Gives the requests time to be really under way, so that clearing the list has something to
    // break off.
    std::this_thread::sleep_for(std::chrono::milliseconds(400));
    const auto begin = std::chrono::steady_clock::now();
    reads.clear();
    EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::milliseconds(500));
}

TEST_F(WebSpreadsheetTest, EveryFaultIsLoggedAndGivesNoRows) {
    service.ranges["Blocks!A2:C"] = {{"1"}};
    const std::string key = service.AccountKey();
    // Three copies that go wrong in one way each: no authority to vouch for the certificate, a
    // port where the connection fails, and http in place of the five letters of https.
    SpreadsheetSettings strange = settings, away = settings, plain = settings;
    strange.authorities.clear();
    away.address = "https://127.0.0.1:1/documents";
    plain.address.replace(0, 5, "http");
    const std::tuple<const char*, SpreadsheetSettings, std::string, const char*> cases[] = {
        {"Blocks!A2:Ü", settings, key, "answers 400: the sheet's name"},
        {"Blocks!A2:C", settings, service.ForeignKey(), "answers 400: the sheet's name"},
        {"Blocks!A2:C", strange, key, "certificate"},
        {"Blocks!A2:C", away, key, "connect"},
        {"Blocks!A2:C", plain, key, "protocol"},
    };
    for (const auto& [range, where, account, reason] : cases) {
        log.entries.clear();
        const auto sheet = OpenSpreadsheet(where, account);
        EXPECT_THAT(Await(sheet->ReadLater(range)), IsEmpty());
        EXPECT_THAT(sheet->Read(range), IsEmpty());
        // One entry from the task and one from the direct call: both ways have to report the same
        // reason under the same range.
        ASSERT_EQ(log.entries.size(), 2u) << reason;
        for (const auto& entry : log.entries) {
            EXPECT_EQ(entry.object, range);
            EXPECT_NE(entry.text.find(reason), std::string::npos) << entry.text;
        }
    }
}

TEST(ServiceAnswers, AreNeverQuoted) {
    const std::string words = R"({"error": {"message": "secret"}, "error_description": "secret"})";
    for (const int status : {200, 302, 400, 401, 404, 503}) {
        try {
            // Below 400 the text is not even JSON, so status 200 fails as well; from 400 on the
            // word sits in both fields that could explain the error. The message may name the
            // status but nothing from the text.
            ReadAnswer({.status = status, .text = status < 400 ? "secret" : words});
            ADD_FAILURE() << status;
        } catch (const std::runtime_error& error) {
            EXPECT_THAT(error.what(), HasSubstr("answers " + std::to_string(status)));
            EXPECT_THAT(error.what(), Not(HasSubstr("secret")));
        }
    }
}

TEST_F(SpreadsheetTest, AKeyThatCannotBeUsedIsAnErrorThatDoesNotQuoteIt) {
    // The keys fail at different depths: one is not JSON, one lacks fields, and one has fields
    // whose contents are of no use. Opening must already throw, before a range is read.
    for (const char* key : {"secret", R"({"client_email": "secret"})",
                            R"({"client_email": "secret", "token_uri": "", "private_key": "secret"})"}) {
        try {
            OpenSpreadsheet(settings, key);
            ADD_FAILURE() << key;
        } catch (const foundation::DataError& error) {
            EXPECT_EQ(std::string(error.what()).find("secret"), std::string::npos) << error.what();
        }
    }
}

TEST_F(WebSpreadsheetTest, AnAnswerAboveTheSizeLimitIsAnError) {
    WebRequest request{.address = service.Address() + "/page", .authorities = service.CertificateFile()};
    // A limit equal to the length is still enough, and one byte less is not. The page has 100000
    // bytes, hence the 99999 in the message, and the text is dropped, not cut.
    request.sizeLimit = Fetch(request).text.size();
    EXPECT_TRUE(Fetch(request).IsGood());
    --request.sizeLimit;
    const WebAnswer answer = Fetch(request);
    EXPECT_FALSE(answer.IsGood());
    EXPECT_EQ(answer.error, "the answer is longer than 99999 bytes");
    EXPECT_THAT(answer.text, IsEmpty());
}

TEST_F(WebSpreadsheetTest, OnlineMeansThatAPageAnswers) {
    const auto ask = [&](const std::string& page) {
        return Await(FetchLater(
            {.address = service.Address() + page, .wantsNoText = true, .authorities = service.CertificateFile()}));
    };
    EXPECT_TRUE(ask("/page").IsGood());
    EXPECT_FALSE(ask("/nothing").IsGood());
    // IsOnline takes just an address, so the test's own certificate cannot be named to it. A page
    // that answers but cannot prove who it is does not count as online.
    EXPECT_FALSE(Await(IsOnline(service.Address() + "/page"))) << "nobody vouches for its certificate";
    EXPECT_FALSE(Await(IsOnline("")));
}

}   // namespace
