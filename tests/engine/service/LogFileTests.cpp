/*
 * Exercises the text log and the crash reports on real files in a temporary folder. It checks
 * which entries reach the file and which the terminal, how writing resumes after a full disk or a
 * deleted folder, how control characters are written, and how old reports are kept within a size
 * limit.
 */
#include "engine/service/LogFile.h"

#include "engine/service/CrashReports.h"
#include "foundation/Fields.h"
#include "foundation/Files.h"
#include "tests/FullDisk.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
using foundation::Log;
using foundation::ReadFile;

namespace {

class LogFileTest : public testing::Test {
protected:
    LogFileTest() { std::filesystem::create_directories(folder); }
    ~LogFileTest() override { std::filesystem::remove_all(folder); }

    // Named after the running test, so that two tests never share a folder. It has to stand before
    // the file's path, which is built from it.
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() /
        (std::string("log-file-test-") + testing::UnitTest::GetInstance()->current_test_info()->name());
    const std::filesystem::path file = folder / "test.log";
};

TEST_F(LogFileTest, TheFileGetsEverythingAndTheTerminalOnlyWarningsAndErrors) {
    // Opened before the log file, so it receives what the log file passes on. Of the first two
    // entries only the warning arrives; once the log file is gone, plain information does too.
    const Log::Capture terminal;
    {
        const LogFile logFile(file);
        Log::Info("Random result = 3");
        Log::Warning("is silent", "Troll");
        EXPECT_THAT(ReadFile(file), testing::MatchesRegex(".*Z Random result = 3\n.*Z warning: Troll: is silent\n"));
    }
    Log::Info("afterwards");
    ASSERT_EQ(terminal.entries.size(), 2u);
    EXPECT_EQ(terminal.entries[0].text, "is silent");
    EXPECT_EQ(terminal.entries[1].text, "afterwards");
}

TEST_F(LogFileTest, ItGoesOnAfterTheDiskWasFull) {
    const LogFile logFile(file);
    {
        const FullDisk disk;
        Log::Info("meanwhile");
    }
    Log::Info("afterwards");
    // The pattern covers the whole file: the entry written while the disk was full is there, once
    // and in its place.
    EXPECT_THAT(ReadFile(file), testing::MatchesRegex(".*Z meanwhile\n.*Z afterwards\n"));
}

TEST_F(LogFileTest, ADeletedFileIsBegunAnew) {
    const LogFile logFile(file);
    Log::Info("before");
    std::filesystem::remove_all(folder);
    // The folder is missing as well, so this entry has nowhere to go and is not made up for later.
    Log::Info("lost");
    std::filesystem::create_directories(folder);
    Log::Info("afterwards");
    EXPECT_THAT(ReadFile(file), testing::MatchesRegex(".*Z afterwards\n"));
}

TEST_F(LogFileTest, ATextFromOutsideCanNeitherForgeAnEntryNorCommandTheTerminal) {
    // A line break is followed by four spaces, so the forged error cannot begin a line of its own.
    // Carriage return, escape and delete each become a question mark, while the tab and the ë
    // stay.
    const Log::Entry entry{Log::Level::Warning, "Hëad\nerror: forged\r\x1b[2J\x7f\tend", "a\nb"};
    EXPECT_EQ(entry.Line(), "warning: a\n    b: Hëad\n    error: forged??[2J?\tend");
}

TEST_F(LogFileTest, CrashReportsOfEarlierRunsAreKeptWithinTheSizeLimit) {
    CrashReports(file).Report("first run");
    CrashReports(file).Report("second run");
    EXPECT_THAT(ReadFile(file), testing::ContainsRegex("first run.*\n.*second run"));

    // At a tenth of the limit each, 25 reports come to about two and a half limits. The file is
    // therefore moved aside more than once, and the old one has to be replaced, not extended.
    for (int run = 0; run < 25; ++run) CrashReports(file).Report(std::string(RotatingFile::sizeLimit / 10, 'x'));
    CrashReports(file).Report("last run");
    EXPECT_THAT(ReadFile(file), testing::HasSubstr("last run"));
    EXPECT_LE(std::filesystem::file_size(file), RotatingFile::sizeLimit);
    EXPECT_LE(std::filesystem::file_size(folder / "test.log.old"), RotatingFile::sizeLimit);
}

}   // namespace
