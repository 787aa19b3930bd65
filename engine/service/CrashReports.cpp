/*
 * Writes logged exceptions to the event file and answers an availability check, a frame later,
 * from a flag that can be set.
 */
#include "engine/service/CrashReports.h"

#include <nlohmann/json.hpp>

#include "foundation/Log.h"

namespace engine {

CrashReports::~CrashReports() {
    // The listener holds a pointer to this object and must not outlive it.
    if (isCollecting) foundation::Log::SetExceptionListener({});
}

foundation::Task<bool> CrashReports::CheckAvailable() {
    co_await foundation::NextFrame();
    co_return isAvailable;
}

void CrashReports::CollectExceptions() {
    isCollecting = true;
    foundation::Log::SetExceptionListener([this](const foundation::Log::Entry& entry) {
        Report("exception", {{"object", entry.object}, {"message", entry.text}});
        // Flushed at once, in case the run ends soon after the exception.
        Flush();
    });
}

}   // namespace engine
