/*
 * Reads back what the game reported: the service logs hold one JSON object per line, which tests
 * then filter by event name or list in order.
 */
#include "tests/game/services/ServicesTest.h"

#include "foundation/Fields.h"

#include <fstream>

using foundation::Json;

namespace {

std::vector<Json> ReadEvents(const std::filesystem::path& path) {
    engine::Services& services = engine::Services::Current();
    // The services are flushed before the file is opened, since events may still be buffered and
    // would be missing from the lines read.
    services.analytics.Flush();
    services.attribution.Flush();
    services.crashReports.Flush();
    std::ifstream file(path);
    std::vector<Json> events;
    for (std::string line; std::getline(file, line);) events.push_back(Json::parse(line));
    return events;
}

}   // namespace

Json ServicesTest::Events(std::string_view name, std::string_view file) const {
    Json found = Json::array();
    for (const Json& event : ReadEvents(game.Folder() / file))
        if (event["event"] == name) found.push_back(event["parameters"]);
    return found;
}

std::vector<std::string> ServicesTest::EventNames() const {
    std::vector<std::string> names;
    for (const Json& event : ReadEvents(game.Folder() / "analytics.log")) names.push_back(event["event"]);
    return names;
}
