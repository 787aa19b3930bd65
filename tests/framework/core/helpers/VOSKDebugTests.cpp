/*
 * Checks where the static debug functions send their lines, before and after a dispatcher is
 * installed, and what a failed assertion throws. The installed dispatcher outlasts the test that
 * set it, so such a test has to replace it before it ends.
 */
#include "foundation/Log.h"
#include "framework/core/helpers/VOSKDebug.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;

TEST(VOSKDebug, WritesPlainLinesUntilADispatcherIsInstalled) {
    testing::internal::CaptureStdout();
    VOSKDebug::LogError("no such entity");
    EXPECT_EQ(testing::internal::GetCapturedStdout(), "no such entity\n");

    struct Dispatcher : IDebugDispatcher {
        // Init takes the dispatcher over, so the lines are gathered in a string that the test
        // keeps and can still read.
        explicit Dispatcher(std::string& lines) : lines(lines) {}
        void LogDebug(std::string_view info, const void* context) override {
            lines += "debug " + std::string(info) + (context == &lines ? " with context;" : ";");
        }
        void Log(std::string_view info) override { lines += "log " + std::string(info) + ";"; }
        void LogWarning(std::string_view info) override { lines += "warning " + std::string(info) + ";"; }
        void LogError(std::string_view info) override { lines += "error " + std::string(info) + ";"; }
        std::string& lines;
    };
    std::string lines;
    VOSKDebug::Init(std::make_unique<Dispatcher>(lines));
    VOSKDebug::Log("a");
    VOSKDebug::LogDebug("b", &lines);
    VOSKDebug::LogWarning("c");
    VOSKDebug::LogError("d");
    // The dispatcher refers to the local string and must be gone before that string is destroyed.
    VOSKDebug::Init(std::make_unique<NullDebug>());
    EXPECT_EQ(lines, "log a;debug b with context;warning c;error d;");
}

TEST(VOSKDebug, AssertsWithTheCallersMessage) {
    VOSKDebug::AssertNotNull(&VOSKDebug::Dispatcher(), "unused");
    // The cast gives the null pointer a type from which the template argument can be deduced.
    EXPECT_THAT([] { VOSKDebug::AssertNotNull(static_cast<int*>(nullptr), "no number"); },
                testing::ThrowsMessage<AssertionException>("no number"));
}
