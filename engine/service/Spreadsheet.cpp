/*
 * Turns a range such as "Blocks!A2:G" into bounds and cuts those cells out of a CSV file, or
 * leaves the work to a web document when there is a key. On the CSV side both ways of reading meet
 * in ReadFrom: the text becomes an Area, its sheet names the file, and Cut trims the parsed rows.
 * The file is read again for each range, so reads share nothing but the folder.
 */
#include "engine/service/Spreadsheet.h"

#include "engine/service/WebSpreadsheet.h"
#include "foundation/Fields.h"
#include "foundation/Files.h"
#include "foundation/Log.h"

#include <algorithm>
#include <regex>

namespace engine {

namespace {

// Reads letters as digits from 1 to 26: A gives 0, Z gives 25 and AA gives 1 * 26 + 1 - 1 = 26.
// Empty letters would wrap round to the largest number, so callers check first.
std::size_t ColumnIndex(const std::string& letters) {
    std::size_t index = 0;
    for (const char letter : letters) index = index * 26 + static_cast<std::size_t>(letter - 'A' + 1);
    return index - 1;
}

// The cells of a range. An open end extends to the end of the sheet.
struct Area {
    explicit Area(const std::string& range) {
        static const std::regex form(R"('?([^!]+?)'?!([A-Z]{0,3})([1-9]\d{0,6})?(:([A-Z]{0,3})([1-9]\d{0,6})?)?)");
        std::smatch parts;
        if (!std::regex_match(range, parts, form)) throw std::runtime_error("it is no range like Sheet!A2:G");
        sheet = parts[1];
        // Without a colon the range ends in its first cell: B3 gives columns 1 to 2 and rows 2 to
        // 3, ends excluded. In A2:G no row follows the colon, so endRow stays open.
        const auto end = [&](int part) { return parts[4].matched ? parts[part + 3].str() : parts[part].str(); };
        if (parts[2].length() > 0) firstColumn = ColumnIndex(parts[2]);
        if (parts[3].length() > 0) firstRow = std::stoul(parts[3]) - 1;
        if (!end(2).empty()) endColumn = ColumnIndex(end(2)) + 1;
        if (!end(3).empty()) endRow = std::stoul(end(3));
    }

    std::string sheet;
    std::size_t firstColumn = 0, firstRow = 0, endColumn = std::string::npos, endRow = std::string::npos;
};

Rows Cut(const Rows& sheet, const Area& area) {
    Rows rows;
    std::size_t filled = 0;
    for (std::size_t i = area.firstRow; i < std::min(area.endRow, sheet.size()); ++i) {
        auto& row = rows.emplace_back();
        for (std::size_t j = area.firstColumn; j < std::min(area.endColumn, sheet[i].size()); ++j)
            row.push_back(sheet[i][j]);
        while (!row.empty() && row.back().empty()) row.pop_back();
        // Blank rows between filled ones stay, so that later rows keep their places; only those
        // after the last filled row go.
        if (!row.empty()) filled = rows.size();
    }
    rows.resize(filled);
    return rows;
}

class FolderSpreadsheet final : public Spreadsheet {
public:
    explicit FolderSpreadsheet(std::filesystem::path folder) : folder(std::move(folder)) {}

    Rows Read(const std::string& range) override { return ReadFrom(folder, range); }
    foundation::Task<Rows> ReadLater(std::string range) override { return ReadNextFrame(folder, std::move(range)); }

private:
    static Rows ReadFrom(const std::filesystem::path& folder, const std::string& range) {
        Rows rows;
        foundation::Log::Guard(range, [&] {
            const Area area(range);
            const auto file = folder / (area.sheet + ".csv");
            rows = Cut(ReadCsv(foundation::ReadFile(file), file.string()), area);
        });
        return rows;
    }
    // Both parameters live in the coroutine's frame, so the read can go on after the spreadsheet
    // is gone.
    static foundation::Task<Rows> ReadNextFrame(std::filesystem::path folder, std::string range) {
        co_await foundation::NextFrame();
        co_return ReadFrom(folder, range);
    }

    std::filesystem::path folder;
};

}   // namespace

foundation::FieldTable SpreadsheetSettings::Fields() {
    return foundation::TableOf<
        &SpreadsheetSettings::folder, &SpreadsheetSettings::keyFile, &SpreadsheetSettings::documentId,
        &SpreadsheetSettings::applicationName, &SpreadsheetSettings::address, &SpreadsheetSettings::scope,
        &SpreadsheetSettings::authorities, foundation::AtLeast<&SpreadsheetSettings::timeLimit, 0>,
        &SpreadsheetSettings::documentsAddress>();
}

std::unique_ptr<Spreadsheet> OpenSpreadsheet(const SpreadsheetSettings& settings, const std::string& accountKey) {
    if (accountKey.empty()) return std::make_unique<FolderSpreadsheet>(settings.folder);
    return std::make_unique<WebSpreadsheet>(settings, accountKey);
}

}   // namespace engine
