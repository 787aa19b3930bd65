/*
 * Imports spreadsheet pages one after another into lists of rows. Run starts a coroutine that, for
 * each list with a known page name, downloads the page as CSV, parses it, checks its headers and
 * lets the list's own `fill` write the rows. Status lines and progress go to listeners on the way.
 * An exception from a page is logged in Import and ends the whole import, so the pages after it
 * aren't fetched.
 */
#include "game/developer/importer/CustomSpreadsheetImporter.h"

#include "game/developer/importer/ReadGoogleSheets.h"

#include <algorithm>
#include <set>

namespace Developer {

namespace {

struct Page {
    std::vector<std::string> headers;
    Rows rows;   // each has a cell for every header that is not empty
};

Page ReadPage(const std::string& name, std::string_view csv) {
    Rows lines = ReadCsv(csv, "Page '" + name + "'");
    if (lines.empty()) return {};
    // Empty headers are dropped only at the end; one in the middle stays, so header and cell
    // indices keep matching.
    Page page{std::move(lines.front())};
    while (!page.headers.empty() && page.headers.back().empty()) page.headers.pop_back();

    const auto id =
        std::ranges::find_if(page.headers, [](const auto& header) { return EqualsIgnoringCase(header, "id"); });
    const auto idColumn = static_cast<std::size_t>(id - page.headers.begin());
    for (std::size_t line = 1; line < lines.size(); ++line) {
        auto& cells = lines[line];
        // A row too short to reach the id column isn't skipped here and fails the next check.
        if (id != page.headers.end() && idColumn < cells.size() && cells[idColumn].empty()) continue;
        // Index 1 is reported as row 2, since the header line counts as row 1.
        if (cells.size() < page.headers.size())
            throw foundation::DataError("Row " + std::to_string(line + 1) + " of page '" + name +
                                        "' has too few cells");
        page.rows.push_back(std::move(cells));
    }
    return page;
}

void CheckHeaders(const std::vector<std::string>& headers, const CustomSpreadsheetImporter::ListField& field) {
    std::set<std::string_view> matched;
    for (const std::string& header : headers) {
        if (header.empty()) continue;
        // An unknown header only costs a warning. A known one that stands twice is an error, as
        // `fill` would let the later column overwrite the earlier.
        if (!field.hasColumn(header))
            Log::Warning("Header '" + header + "' matches no field in " + std::string(field.rowType) + " type");
        else if (!matched.insert(header).second)
            throw foundation::DataError("Header '" + header + "' stands twice in the page of " + field.name);
    }
}

}   // namespace

CustomSpreadsheetImporter::CustomSpreadsheetImporter(std::vector<ListField> targetListsFields, std::string documentID,
                                                     std::map<std::string, std::string> fieldPageNames)
    : targetListsFields(std::move(targetListsFields)),
      documentID(std::move(documentID)),
      fieldPageNames(std::move(fieldPageNames)) {}

void CustomSpreadsheetImporter::Run() {
    if (!running || running->IsDone()) running = Import();
}

foundation::Task<> CustomSpreadsheetImporter::Import() {
    abort = false;
    try {
        for (const ListField& field : targetListsFields) {
            if (abort) break;
            if (const auto page = fieldPageNames.find(field.name); page != fieldPageNames.end())
                co_await PopulateList(field, page->second);
            else
                Log::Warning("Page name for field " + field.name + " not found.");
        }
        // Also reached when `abort` ended the loop, but not after an exception from a page.
        onComplete.Invoke();
    } catch (...) {
        Log::CurrentException("spreadsheet import");
    }
}

// The parameters are taken by value, so they live in the coroutine's frame across the download.
foundation::Task<> CustomSpreadsheetImporter::PopulateList(ListField field, std::string pageName) {
    SetOutput("Downloading page '" + pageName + "'...");
    const std::string address =
        ReadGoogleSheets::DocumentAddress(documentID) + "/gviz/tq?tqx=out:csv&sheet=" + PercentEncoded(pageName);
    const WebAnswer answer = co_await webClient(ReadGoogleSheets::RequestFor(address));
    if (!answer.IsGood()) {
        abort = true;
        throw std::runtime_error("Bad URL '" + address + "'");
    }
    AdvanceProgress();

    SetOutput("Analyzing headers...");
    const Page page = ReadPage(pageName, answer.text);
    AdvanceProgress();

    SetOutput("Populating list of defs '" + field.name + "'<" + std::string(field.rowType) + ">...");
    // Header errors surface before `fill` replaces the list, so a bad page leaves the old rows in
    // place.
    CheckHeaders(page.headers, field);
    field.fill(page.headers, page.rows);
    AdvanceProgress();
}

void CustomSpreadsheetImporter::SetOutput(std::string line) {
    output = std::move(line);
    onOutputChanged.Invoke();
}

void CustomSpreadsheetImporter::AdvanceProgress() {
    const float shareOfPage = 1 / static_cast<float>(targetListsFields.size());
    // With two lists a step adds about 0.167, so six steps reach 1; min cuts off any rounding
    // excess.
    progress = std::min(progress + shareOfPage * 0.33333334f, 1.0f);
    onProgressChanged.Invoke();
}

}   // namespace Developer
