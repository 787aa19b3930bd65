/*
 * Wraps each event with the current UTC time and its parameters into one line of JSON, which goes
 * to the rotating file.
 */
#include "engine/service/EventFile.h"

#include "engine/service/UtcTime.h"
#include "foundation/Fields.h"

namespace engine {

void EventFile::StartSession(std::string_view key, const foundation::Json& options) {
    Report("session_start", {{"has_key", !key.empty()}, {"options", options}});
}

// An empty object instead of null, so that readers find the same kind of value in "parameters".
void EventFile::Report(std::string_view event) { Report(event, foundation::Json::object()); }

void EventFile::Report(std::string_view event, const foundation::Json& parameters) {
    const foundation::Json line = {{"time", UtcTimeNow()}, {"event", event}, {"parameters", parameters}};
    // Replace invalid UTF-8 instead of losing the event.
    file.WriteLine(line.dump(-1, ' ', false, foundation::Json::error_handler_t::replace));
}

}   // namespace engine
