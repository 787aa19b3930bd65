/*
 * Reads six sheets through the game's parsers and turns each row into either a record or a fault
 * text. ReadSheet finds the sheet by its parser's id, wraps each row in a Line and hands the
 * parsed record to the Check for its type. Check throws through the Line, and ReadSheet catches
 * that per row, so one bad row doesn't hide the next. Missing settings for a sheet are thrown out
 * of ReadSheets instead. A current engine is needed, since the assets and the spreadsheet setting
 * come from it.
 */
#include "tools/balance-sheets/Sheets.h"

#include "engine/service/Services.h"
#include "foundation/Fields.h"

#include <algorithm>
#include <map>

namespace Balance {

using namespace Components;
using namespace Systems;
using foundation::DataError;

namespace {

// The result refers into the loaded container, so the caller doesn't own it.
template <class T> const T& ComponentOf(const std::string& container) {
    if (const T* const found = engine::Assets::Current().Load<EntityContainer>(container).GetComponent<T>())
        return *found;
    throw DataError("the container " + container + " lacks its " + std::string(foundation::TypeName<T>()));
}

// One line of a sheet. Its checks throw a DataError that leads there.
struct Line {
    [[noreturn]] void Fail(const std::string& what) const { throw DataError(Place() + ": " + what); }

    // Cells count from 0, so cell 5 is called F. An index beyond the heading or the row is
    // allowed: the message then leaves out the column's name, or says "it" in place of the text.
    [[noreturn]] void FailAtCell(std::size_t cell, std::string_view what) const {
        const std::string column = cell < heading.size() ? " (" + heading[cell] + ")" : "";
        const std::string text = cell < cells.size() ? cells[cell] : "";
        throw DataError(Place() + ", cell " + static_cast<char>('A' + cell) + column + ": " +
                        (text.empty() ? "it " : '"' + text + "\" ") + std::string(what));
    }

    // A record keeps only the hash of a name.
    [[noreturn]] void FailAtName(std::int32_t id, const std::string& what) const {
        // Hashes the cells again to find the one that the id came from. If none matches, the index
        // is one past the last cell, which FailAtCell accepts.
        const auto cell =
            std::ranges::find(cells, id, [](const std::string& text) { return foundation::HashOfName(text); });
        FailAtCell(static_cast<std::size_t>(cell - cells.begin()), what);
    }

    // Writes the name as a JSON value and reads it back, because reading throws a DataError for a
    // name that isn't listed. The parameter is a copy, so the caller's record isn't written to.
    template <class Kind> void RequireListed(Kind name) const {
        try {
            foundation::ReadValue(foundation::WriteValue(name), name, foundation::Where(file));
        } catch (const DataError&) {
            FailAtName(name, "is no " + std::string(foundation::TypeName<Kind>()) + " in identifiers.json");
        }
    }

    // Rows may go on beyond the last location, which repeats there.
    const LocationConfigBluePrint& RequireLocation(int location) const {
        // Only a negative index is refused here.
        if (location < 0) Fail("there is no location " + std::to_string(location));
        return Locations().GetLocationConfig(location);
    }

    const LocationConfigBluePrint& RequireStage(int location, int stage) const {
        const LocationConfigBluePrint& config = RequireLocation(location);
        if (!config.TryGetStageByIndex(stage)) Fail(config.Name() + " has no stage " + std::to_string(stage));
        return config;
    }

    std::string Place() const { return file + ", line " + std::to_string(number); }

    const std::string& file;
    std::size_t number;
    // These view the rows held by ReadSheet, so a Line must not outlive them.
    std::span<const std::string> heading, cells;
};

// Each check returns what the row is for. The game uses only one row for each such key.
using Key = std::vector<int>;

Key Check(const WeaponLevelDataContainer& row, const Line& line) {
    line.RequireListed(row.WeaponId);
    return {row.WeaponId, row.Level, row.LevelStage};
}

Key Check(const BlocksUpgradeData& row, const Line&) { return {row.Level}; }

// The empty key is equal for all rows, so a second energy row fails as a repeat of the first.
Key Check(const EnergyUpgradeDataContainer&, const Line&) { return {}; }

Key Check(const EnemyStatsRow& row, const Line& line) {
    const EnemyTypeIdentifier type = row.Stats.EnemyType;
    line.RequireListed(type);
    const LocationConfigBluePrint& location = line.RequireStage(row.Location, row.Stage);
    // A listed type may still have no actor in this location, so both checks are needed.
    if (!location.TryGetEnemyActorContainerByType(type))
        line.FailAtName(type, "is not in the TypeToEnemyMap of " + location.Name());
    return {row.Location, row.Stage, type};
}

Key Check(const LocationSpawnContainer& row, const Line& line) {
    line.RequireStage(row.Location, row.Stage);
    return {row.Location, row.Stage};
}

Key Check(const FortressesData& row, const Line& line) {
    const LocationConfigBluePrint& location = line.RequireLocation(row.Location);
    // Order counts fortresses from 0, not stages. If only the first and third stage end in a
    // blocker, the valid orders are 0 and 1.
    if (row.Order < 0 || row.Order >= std::ssize(FortressesOf(location)))
        line.Fail(location.Name() + " has no fortress " + std::to_string(row.Order));
    return {row.Location, row.Order};
}

template <class Record>
std::vector<Record> ReadSheet(const ParsingSystemOf<Record>& parser, std::vector<std::string>& faults) {
    const auto* const sheet =
        ComponentOf<GoogleSheetSettingsComponent>("ParsingManager").TryGetSettings(parser.ParsingId());
    if (!sheet || !sheet->CellsRange.starts_with("A1:"))   // lines and cells are counted from there
        throw DataError("the container ParsingManager has no range from A1 for " +
                        Runhost::NameOfIdentifier(parser.ParsingId()));
    const std::string file = "sheets/" + sheet->SheetName + ".csv";
    const engine::Rows rows = engine::OpenSpreadsheet(engine::Services::Current().settings.spreadsheet, {})
                                  ->Read(sheet->SheetName + "!" + sheet->CellsRange);

    std::vector<Record> records;
    std::map<Key, std::size_t> lineOfKey;
    for (std::size_t i = 0; i < rows.size(); ++i) {
        const Line line{file, i + 1, rows.front(), rows[i]};
        SheetRow row(line.cells);
        const std::optional<Record> record = parser.TryReadRow(row, sheet->ColumnsToParse);
        // Only a first line that doesn't parse is taken for the heading. One that parses is
        // checked and kept like any other row.
        if (!record && (i == 0 || line.cells.empty())) continue;   // the heading, or a blank line
        try {
            if (!record) line.FailAtCell(row.FirstFault()->cell, row.FirstFault()->what);
            if (const auto [first, isNew] = lineOfKey.emplace(Check(*record, line), line.number); !isNew)
                line.Fail("repeats line " + std::to_string(first->second) + ", and only one of them counts");
            records.push_back(*record);
        } catch (const DataError& fault) {
            faults.emplace_back(fault.what());
        }
    }
    // Without this a sheet with no rows, or with a heading alone, would pass as faultless.
    if (records.empty()) faults.push_back(file + " can't be read, or has no valid row");
    return records;
}

}   // namespace

// The order of the calls is also the order in which the faults are listed.
Sheets ReadSheets() {
    Sheets sheets;
    sheets.weapons = ReadSheet(WeaponUpgradeParsingSystem(), sheets.faults);
    sheets.blocks = ReadSheet(BlocksUpgradeDataParsingSystem(), sheets.faults);
    sheets.energy = ReadSheet(EnergyUpgradeParsingSystem(), sheets.faults);
    sheets.enemies = ReadSheet(EnemyStatsParsingSystem(), sheets.faults);
    sheets.intervals = ReadSheet(SpawnDataParsingSystem(), sheets.faults);
    sheets.fortresses = ReadSheet(FortressDataParsingSystem(), sheets.faults);
    return sheets;
}

const LocationInfoComponent& Locations() { return ComponentOf<LocationInfoComponent>("GameLogic"); }

// A fortress's place in the result is its Order in the sheet. Stages without an end blocker are
// skipped, so it may differ from the stage's index. The pointers belong to the stages.
std::vector<const ActorContainer*> FortressesOf(const LocationConfigContainer& location) {
    std::vector<const ActorContainer*> fortresses;
    for (const StageContainer& stage : location.Stages)
        if (stage.EndBlocker.Blocker) fortresses.push_back(stage.EndBlocker.Blocker.get());
    return fortresses;
}

}   // namespace Balance
