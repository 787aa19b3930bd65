#include "engine/service/EventFile.h"

#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"

#include <ctime>

namespace engine {

EventFile::EventFile(const std::filesystem::path& file) : stream(file, std::ios::trunc) {
    if (!stream) foundation::Log::Warning(file.string() + " can't be written; its events are lost");
}

void EventFile::Report(std::string_view event) { Report(event, foundation::Json::object()); }

void EventFile::Report(std::string_view event, const foundation::Json& parameters) {
    const std::time_t seconds = foundation::DateTime::Now().unixMilliseconds / 1000;
    std::tm utc{};
    char time[32];
    std::strftime(time, sizeof time, "%FT%TZ", gmtime_r(&seconds, &utc));
    const foundation::Json line = {{"time", time}, {"event", event}, {"parameters", parameters}};
    // Texts that are no UTF-8 must not cost the event.
    stream << line.dump(-1, ' ', false, foundation::Json::error_handler_t::replace) << '\n';
}

}   // namespace engine
