/*
 * Builds spreadsheet addresses from the settings and loads sheets as CSV text or as a grid of
 * cells. GetTable and the LoadWebClient overloads chain down to one fetch, and the callback runs
 * before the call returns; a bad answer throws instead.
 */
#include "game/developer/importer/ReadGoogleSheets.h"

#include "engine/Engine.h"
#include "engine/service/Services.h"

#include <algorithm>

namespace Developer {

namespace {

const SpreadsheetSettings& Settings() { return Services::Current().settings.spreadsheet; }

}   // namespace

void ReadGoogleSheets::GetTable(const std::string& id, const std::string& gridId, const Callback<Rows>& callBack) {
    // Capturing by reference works because the lambda runs only during this call.
    LoadWebClient(id, gridId, [&](const std::string& csv) { callBack(SplitCsvGrid(csv)); });
}

void ReadGoogleSheets::LoadWebClient(const std::string& id, const std::string& gridId,
                                     const Callback<std::string>& callBack) {
    // Encoding the ids keeps characters such as '&' in them from splitting the query.
    LoadWebClient(Settings().documentsAddress + "/spreadsheet/ccc?key=" + PercentEncoded(id) +
                      "&usp=sharing&output=csv&id=KEY&gid=" + PercentEncoded(gridId),
                  callBack);
}

void ReadGoogleSheets::LoadWebClient(const std::string& url, const Callback<std::string>& callBack) {
    const WebAnswer answer = Fetch(RequestFor(url));
    if (!answer.IsGood()) throw std::runtime_error("Bad URL '" + url + "'");
    Log::Info(answer.text);
    callBack(answer.text);
}

void ReadGoogleSheets::OpenUrl(const std::string& sheetId, const std::string& gridId) {
    Engine::Current().OpenAddress(DocumentAddress(sheetId) + "/edit#gid=" + PercentEncoded(gridId));
}

Rows ReadGoogleSheets::SplitCsvGrid(std::string_view csvText) {
    Rows grid = ReadCsv(csvText);
    std::size_t width = 0;
    for (const auto& row : grid) width = std::max(width, row.size());
    for (auto& row : grid) {
        // Short rows are padded with empty cells to the widest: rows of 3 and 2 cells both end
        // with 3.
        row.resize(width);
        for (std::string& cell : row) std::erase(cell, '\r');
    }
    return grid;
}

std::string ReadGoogleSheets::DocumentAddress(const std::string& id) {
    return Settings().documentsAddress + "/spreadsheets/d/" + PercentEncoded(id);
}

// CustomSpreadsheetImporter uses this too, so both ways of loading share the same settings.
WebRequest ReadGoogleSheets::RequestFor(std::string address) {
    return {.address = std::move(address), .authorities = Settings().authorities, .followsRedirects = true};
}

}   // namespace Developer
