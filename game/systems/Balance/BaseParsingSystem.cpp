/*
 * Reads a sheet's rows and hands them to the derived parser. A global command does so at once and
 * ParseConfig does so with a wait, but both look up the settings by ParsingId, ask the world's
 * reader for the range and end in Parse. SheetRow converts the cells and remembers the first
 * fault, by which a row is later rejected.
 */
#include "game/systems/Balance/BaseParsingSystem.h"

#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "foundation/Log.h"
#include "framework/core/World.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/systems/Balance/LoadDataFromGoogleSheetsSystem.h"
#include "game/systems/Balance/StringParseExtensions.h"

namespace Systems {

namespace {

LoadDataFromGoogleSheetsSystem& ReaderOf(const BaseSystem& parser) {
    auto* const reader = parser.Owner->World->GetSingleSystem<LoadDataFromGoogleSheetsSystem>();
    VOSKDebug::AssertNotNull(reader, "a parser needs a LoadDataFromGoogleSheetsSystem in its world");
    return *reader;
}

}   // namespace

// Moves on by one cell even on failure and then returns zero, so a ReadRow can run to its end with
// its columns in step. With the cells "5" and "x", two calls of Int give 5 and 0, and the fault is
// cell 1, "is no whole number".
template <class T> T SheetRow::Take(std::optional<T> (*parse)(std::string_view), std::string_view otherwise) {
    const std::size_t cell = taken++;
    const bool isFilled = cell < cells.size() && !cells[cell].empty();
    const std::optional<T> value = isFilled ? parse(cells[cell]) : std::nullopt;
    if (!value) Spoil(cell, isFilled ? otherwise : "is empty");
    return value.value_or(T{});
}

int SheetRow::Int() { return Take(&StringParseExtensions::TryParseToInt, "is no whole number"); }
float SheetRow::Float() { return Take(&StringParseExtensions::TryParseToFloat, "is no number"); }
std::int32_t SheetRow::Name() { return Take(&StringParseExtensions::TryParseToIndex, "is no name"); }

float SheetRow::GrowthFactor() {
    const float percent = Float();
    if (percent < -100) Spoil(taken - 1, "is below -100");
    // A growth of 25 gives 1.25, and -100 gives 0; anything lower would turn the factor negative.
    return (100 + percent) / 100;
}

int SheetRow::LevelOrStage() {
    const int number = IntAmount();
    if (number > maxLevelOrStage) Spoil(taken - 1, "is too large");
    return number;
}

void SheetRow::RequireCells(int count) {
    // The fault names the first missing cell: 3 cells where 5 are required give cell 3.
    if (std::ssize(cells) < count) Spoil(cells.size(), "is empty");
}

void SheetRow::Spoil(std::size_t cell, std::string_view what) {
    if (!fault) fault = Fault{cell, what};
}

void BaseParsingSystem::CommandGlobalReact(const LoadDataFromGoogleCommand&) {
    if (const GoogleSheetSettings* const sheet = settings->TryGetSettings(ParsingId()))
        Parse(ReaderOf(*this).TryGetData(sheet->SheetName, sheet->CellsRange), *sheet);
}

foundation::Task<> BaseParsingSystem::ReadAndParse(Ref<BaseParsingSystem> self) {
    const GoogleSheetSettings* const found = self->settings->TryGetSettings(self->ParsingId());
    if (!found) co_return;
    // Copied because the coroutine is suspended below, and the pointer into the settings need not
    // stay valid that long.
    const GoogleSheetSettings sheet = *found;
    const Rows rows = co_await ReaderOf(*self).TryGetDataAsync(sheet.SheetName, sheet.CellsRange);
    // The system may have been disposed during the wait.
    if (!self->IsDisposed) self->Parse(rows, sheet);
}

void BaseParsingSystem::Parse(const Rows& rows, const GoogleSheetSettings& sheet) {
    if (ParseData(rows, sheet.ColumnsToParse)) return;
    VOSKDebug::LogError("Systems." + std::string(GetInfo().Name) + "No data found");
    foundation::Log::Error("sheets/" + sheet.SheetName + ".csv, or its online sheet, has no valid row");
}

}   // namespace Systems
