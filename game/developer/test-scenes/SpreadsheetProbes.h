// The two behaviours of the spreadsheet test scene. Neither sends anything before its button is pressed.
#pragma once

#include "engine/scene/Prefab.h"
#include "engine/service/Spreadsheet.h"
#include "engine/ui/Button.h"
#include "game/developer/importer/CustomSpreadsheetImporter.h"
#include "game/developer/importer/SampleRows.h"

namespace Developer {

// Imports one page of a public document.
class TestFx final : public BehaviourOf<TestFx> {
public:
    static FieldTable Fields();
    void OnStart() override;
    void Run() { importer->Run(); }

    BoxUpgradesData data;

private:
    std::string documentID, sheetName;
    Link<Button> runButton;
    std::optional<CustomSpreadsheetImporter> importer;
    Subscription click;
};

// Requests a range of the game's balance document as a service account. The document, the application's name and the
// scope are those of services.json.
class TestGoogleWithCredential final : public BehaviourOf<TestGoogleWithCredential> {
public:
    static FieldTable Fields();
    void OnStart() override;
    void Run() { LoadCharacterConfigs(SheetName, CellsRange); }
    void Credential() { Run(); }

    // One upgrade for each row that begins with three whole numbers. Gives nothing if there are no rows at all.
    static std::optional<std::vector<BoxUpgrade>> TryParseData(const Rows& values);

private:
    void LoadCharacterConfigs(const std::string& sheetName, const std::string& cellsRange);

    std::string credentialsJson;   // the path of the account's key file; without one, the local sheets are read
    std::string SheetName, CellsRange;
    Link<Button> runButton;
    std::unique_ptr<Spreadsheet> service;
    Subscription click;
};

}   // namespace Developer
