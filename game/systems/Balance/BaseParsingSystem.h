#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Balance/SheetSettingsComponents.h"
#include "engine/service/Csv.h"
#include "foundation/Task.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"

#include <span>

namespace Systems {

class IConfigParserSystem {
public:
    virtual foundation::Task<> ParseConfig() = 0;
};

// The cells of one row, taken from left to right. A cell that is missing or no such value spoils the row.
class SheetRow {
public:
    // The game skips a spoilt row in silence. The fault is for the check of the assets.
    struct Fault {
        std::size_t cell;        // from 0
        std::string_view what;   // "is no number"
    };

    explicit SheetRow(std::span<const std::string> cells) : cells(cells) {}

    int Int();
    float Float();
    std::int32_t Name();
    // Health, damage, prices and intervals: a negative one spoils the row, too.
    int IntAmount() { return NotNegative(Int()); }
    float FloatAmount() { return NotNegative(Float()); }
    float GrowthFactor();   // of a growth in percent, which may be negative
    int LevelOrStage();     // from 0 to maxLevelOrStage
    void RequireCells(int count);

    const std::optional<Fault>& FirstFault() const { return fault; }

private:
    template <class T> T Take(std::optional<T> (*parse)(std::string_view), std::string_view otherwise);
    template <class T> T NotNegative(T amount) {
        if (amount < 0) Spoil(taken - 1, "is negative");
        return amount;
    }
    void Spoil(std::size_t cell, std::string_view what);

    std::span<const std::string> cells;
    std::size_t taken = 0;
    std::optional<Fault> fault;
};

// Reads one balance sheet. A bad row, such as the header, is skipped. A sheet without a valid row is reported and
// changes nothing, so that a mistake in it can't make goods free.
class BaseParsingSystem : public Reacting<BaseSystem, IReactGlobalCommand<LoadDataFromGoogleCommand>>,
                          public IConfigParserSystem {
public:
    foundation::Task<> ParseConfig() override { return ReadAndParse(this); }
    void CommandGlobalReact(const LoadDataFromGoogleCommand&) override;
    virtual std::int32_t ParsingId() const = 0;

protected:
    virtual bool ParseData(const Rows& rows, int columnsToParse) = 0;   // false when no row was valid

private:
    static foundation::Task<> ReadAndParse(Ref<BaseParsingSystem> self);
    void Parse(const Rows& rows, const GoogleSheetSettings& sheet);

    Required<GoogleSheetSettingsComponent> settings{this};
};

// A parser that makes one Record of each valid row.
template <class Record> class ParsingSystemOf : public BaseParsingSystem {
public:
    std::optional<Record> TryReadRow(SheetRow& row, int columnsToParse) const {
        Record record = ReadRow(row);
        row.RequireCells(columnsToParse);
        return row.FirstFault() ? std::nullopt : std::optional(std::move(record));
    }

protected:
    virtual Record ReadRow(SheetRow& row) const = 0;
    virtual void Apply(const std::vector<Record>& records) = 0;   // at least one, in the sheet's order

private:
    bool ParseData(const Rows& rows, int columnsToParse) final {
        std::vector<Record> records;
        for (const auto& cells : rows) {
            SheetRow row(cells);
            if (auto record = TryReadRow(row, columnsToParse)) records.push_back(std::move(*record));
        }
        if (!records.empty()) Apply(records);
        return !records.empty();
    }
};

}   // namespace Systems
