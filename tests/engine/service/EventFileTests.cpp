/*
 * Sends events and a caught exception through the crash reports and compares the whole file, with
 * the wall clock simulated so that the times are known.
 */
#include "engine/service/CrashReports.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Files.h"
#include "foundation/Log.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

TEST(EventFile, HoldsEventsAndCaughtExceptionsInOrder) {
    const auto file = std::filesystem::temp_directory_path() / "event-file-test.log";
    std::filesystem::remove(file);
    // Counted in milliseconds since 1970: a thousand million seconds, which is
    // 2001-09-09T01:46:40Z in the lines below.
    foundation::Clock::SimulateWallClock({1'000'000'000'000});
    const foundation::Log::Capture log;
    {
        CrashReports reports(file);
        // The byte FF is not valid UTF-8 and must come out as the replacement character, so that
        // the line stays readable JSON.
        reports.Report("level_start", {{"try_number", 2}, {"energy", 0.5}, {"again", true}, {"\xFF", "Дракон"}});
        reports.CollectExceptions();
        foundation::Log::Guard("Gate", [] { throw std::runtime_error("fell over"); });
        // A plain error has no exception behind it and must add no line.
        foundation::Log::Error("no exception");
    }
    // The reports are gone by now, and the collecting has to end with them.
    foundation::Log::Guard("Gate", [] { throw std::runtime_error("nobody collects any more"); });
    foundation::Clock::UseRealWallClock();
    EXPECT_EQ(foundation::ReadFile(file), R"({"time":"2001-09-09T01:46:40Z","event":"level_start","parameters":)"
                                          R"({"try_number":2,"energy":0.5,"again":true,"�":"Дракон"}})"
                                          "\n"
                                          R"({"time":"2001-09-09T01:46:40Z","event":"exception","parameters":)"
                                          R"({"object":"Gate","message":"fell over"}})"
                                          "\n");
    std::filesystem::remove(file);
}

}   // namespace
