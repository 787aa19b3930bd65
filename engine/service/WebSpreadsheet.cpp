/*
 * Fetches a range from the web service as JSON and turns it into rows of text. Read blocks and
 * ReadLater works in the background, but both go through Source::Fetch, which gets a token and
 * then the values before one common end. Both log a failure and return no rows.
 */
#include "engine/service/WebSpreadsheet.h"

#include "engine/service/InBackground.h"
#include "engine/service/Web.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"

#include <cmath>
#include <utility>

namespace engine {

using foundation::Clock;
using foundation::Json;
using foundation::Log;

WebSpreadsheet::WebSpreadsheet(SpreadsheetSettings settings, const std::string& accountKey)
    : source(new Source{settings, ServiceAccount(accountKey, settings.scope, settings.authorities)}) {}

Rows WebSpreadsheet::Source::Fetch(const std::string& range, WebTime::time_point end, const std::stop_token& stop) {
    const WebAnswer answer = engine::Fetch(
        {.address = settings.address + "/" + PercentEncoded(settings.documentId) + "/values/" + PercentEncoded(range),
         .headers = {"Authorization: Bearer " + account.Token(end, stop), "User-Agent: " + settings.applicationName},
         .end = end,
         .authorities = settings.authorities},
        stop);
    const Json table = ReadAnswer(answer);
    Rows rows;
    const auto values = table.find("values");   // an empty range has none
    if (values == table.end()) return rows;
    for (const Json& row : *values) {
        auto& cells = rows.emplace_back();
        // A number or truth value becomes its JSON text, such as 12 or true.
        for (const Json& cell : row) cells.push_back(cell.is_string() ? cell.get<std::string>() : cell.dump());
    }
    return rows;
}

// The first read of a frame sets the end and later ones in that frame reuse it: with a limit of 20
// seconds, ten reads have 20 together, not 200.
WebTime::time_point WebSpreadsheet::End() {
    if (std::exchange(frame, Clock::Frame()) != Clock::Frame())
        end = WebTime::now() + std::chrono::milliseconds(std::llround(source->settings.timeLimit * 1000));
    return end;
}

Rows WebSpreadsheet::Read(const std::string& range) {
    Rows rows;
    Log::Guard(range, [&] { rows = source->Fetch(range, End(), {}); });
    return rows;
}

foundation::Task<Rows> WebSpreadsheet::ReadLater(std::string range) {
    return ReadLater(source, std::move(range), End());
}

foundation::Task<Rows> WebSpreadsheet::ReadLater(std::shared_ptr<Source> source, std::string range,
                                                 WebTime::time_point end) {
    try {
        // The lambda copies `range` rather than moving it, because the handler below still needs
        // it for the log.
        co_return co_await InBackground<Rows>(
            [source, range, end](const std::stop_token& stop) { return source->Fetch(range, end, stop); });
    } catch (...) {
        Log::CurrentException(range);
    }
    co_return Rows{};
}

}   // namespace engine
