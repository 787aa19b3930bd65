#pragma once

#include "Scripts/Components/Balance/SheetSettingsComponents.h"
#include "engine/service/Spreadsheet.h"
#include "framework/core/Injected.h"

#include <memory>

namespace Systems {

/// [Database, Load, Client] Reads ranges of the balance sheets for the parsers: from the document on the net when the
/// player has attached one, else from assets/sheets/.
class LoadDataFromGoogleSheetsSystem final : public SystemOf<LoadDataFromGoogleSheetsSystem> {
public:
    void InitSystem() override;

    // No rows stand for an empty range and for a failed read, which is logged.
    Rows TryGetData(const std::string& sheetName, const std::string& cellsRange);
    foundation::Task<Rows> TryGetDataAsync(const std::string& sheetName, const std::string& cellsRange);

private:
    Required<GoogleCredentialsComponent> credentials{this};
    std::unique_ptr<Spreadsheet> service;   // null when the key could not be used
};

}   // namespace Systems
