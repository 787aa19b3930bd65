#include "engine/service/WebSpreadsheet.h"

#include "engine/service/InBackground.h"
#include "engine/service/Web.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"

namespace engine {

using foundation::Json;
using foundation::Log;

WebSpreadsheet::WebSpreadsheet(SpreadsheetSettings settings, const std::string& accountKey)
    : source(new Source{settings, ServiceAccount(accountKey, settings.scope, settings.authorities)}) {}

Rows WebSpreadsheet::Source::Fetch(const std::string& range, const std::stop_token& stop) {
    const WebAnswer answer = engine::Fetch(
        {.address = settings.address + "/" + PercentEncoded(settings.documentId) + "/values/" + PercentEncoded(range),
         .headers = {"Authorization: Bearer " + account.Token(stop), "User-Agent: " + settings.applicationName},
         .authorities = settings.authorities},
        stop);
    const Json table = ReadAnswer(answer);
    Rows rows;
    for (const Json& row : table.value("values", Json::array())) {
        auto& cells = rows.emplace_back();
        for (const Json& cell : row) cells.push_back(cell.is_string() ? cell.get<std::string>() : cell.dump());
    }
    return rows;
}

Rows WebSpreadsheet::Read(const std::string& range) {
    Rows rows;
    Log::Guard(range, [&] { rows = source->Fetch(range, {}); });
    return rows;
}

foundation::Task<Rows> WebSpreadsheet::ReadLater(std::string range) { return ReadLater(source, std::move(range)); }

foundation::Task<Rows> WebSpreadsheet::ReadLater(std::shared_ptr<Source> source, std::string range) {
    try {
        co_return co_await InBackground<Rows>(
            [source, range](std::stop_token stop) { return source->Fetch(range, stop); });
    } catch (...) {
        Log::CurrentException(range);
    }
    co_return Rows{};
}

}   // namespace engine
