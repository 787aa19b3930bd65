/*
 * Prepares two spreadsheet trials, each run by a button. TestFx fills its box upgrades through an
 * importer, and TestGoogleWithCredential reads a range and logs its number of rows. Each OnStart
 * builds the importer or service before it connects the button, so a click finds it ready.
 */
#include "game/developer/test-scenes/SpreadsheetProbes.h"

#include "engine/service/Services.h"
#include "foundation/Fields.h"
#include "foundation/Files.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/developer/OnClick.h"

namespace Developer {

FieldTable TestFx::Fields() {
    return foundation::TableOf<&TestFx::documentID, &TestFx::sheetName, &TestFx::runButton>();
}

void TestFx::OnStart() {
    const CustomSpreadsheetImporter::ListField list("boxUpgrades", data.boxUpgrades);
    // The map is keyed by the list's name, which ties the list to the page called sheetName.
    importer.emplace(std::vector{list}, documentID, std::map<std::string, std::string>{{list.name, sheetName}});
    importer->onComplete.Subscribe([] { Log::Info("Import complete!"); }).Forget();
    importer->onOutputChanged.Subscribe([this] { VOSKDebug::Log(importer->Output()); }).Forget();
    click = OnClick(runButton, [this] { Run(); });
}

FieldTable TestGoogleWithCredential::Fields() {
    using Self = TestGoogleWithCredential;
    return foundation::TableOf<&Self::credentialsJson, &Self::SheetName, &Self::CellsRange, &Self::runButton>();
}

void TestGoogleWithCredential::OnStart() {
    const std::string key = credentialsJson.empty() ? "" : foundation::ReadFile(credentialsJson);
    service = OpenSpreadsheet(Services::Current().settings.spreadsheet, key);
    click = OnClick(runButton, [this] { Run(); });
}

void TestGoogleWithCredential::LoadCharacterConfigs(const std::string& sheetName, const std::string& cellsRange) {
    // Run can be called before OnStart has opened the service, and then does nothing.
    if (!service) return;
    // Sheet "Box" and cells "A2:C9" give "Box!A2:C9".
    const std::string range = sheetName + "!" + cellsRange;
    Log::Info(range + " has " + std::to_string(service->Read(range).size()) + " rows");
}

std::optional<std::vector<BoxUpgrade>> TestGoogleWithCredential::TryParseData(const Rows& values) {
    // No rows at all give nullopt, while rows of which none fits give an empty vector.
    if (values.empty()) {
        Log::Info("No data found.");
        return std::nullopt;
    }
    std::vector<BoxUpgrade> upgrades;
    for (const auto& row : values) {
        // Guards the three accesses below; cells after the third are ignored.
        if (row.size() < 3) continue;
        const auto level = Parse<int>(row[0]), health = Parse<int>(row[1]), gold = Parse<int>(row[2]);
        // Tests whether each cell was parsed, not its value: "1", "0", "5" is kept, and "1", "x",
        // "5" is dropped.
        if (level && health && gold) upgrades.push_back({*level, *health, *gold});
    }
    return upgrades;
}

}   // namespace Developer
