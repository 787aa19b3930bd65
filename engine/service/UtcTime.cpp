/*
 * Cuts the wall clock to whole seconds and formats them as UTC; gmtime_r fills a local buffer.
 */
#include "engine/service/UtcTime.h"

#include "foundation/Clock.h"

#include <ctime>

namespace engine {

std::string UtcTimeNow() {
    const std::time_t seconds = foundation::DateTime::Now().unixMilliseconds / 1000;
    std::tm utc{};
    char text[32];
    return {text, std::strftime(text, sizeof text, "%FT%TZ", gmtime_r(&seconds, &utc))};
}

}   // namespace engine
