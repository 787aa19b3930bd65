/*
 * Opens the spreadsheet once, at initialisation, and addresses it by sheet and range, such as
 * "Prices!A2:C9". Without a service both reads give no rows.
 */
#include "game/systems/Balance/LoadDataFromGoogleSheetsSystem.h"

#include "engine/service/Services.h"
#include "foundation/Log.h"

namespace Systems {

void LoadDataFromGoogleSheetsSystem::InitSystem() {
    foundation::Log::Guard("the spreadsheet's key", [&] {
        service = OpenSpreadsheet(Services::Current().settings.spreadsheet, credentials->GetCredentials());
    });
}

Rows LoadDataFromGoogleSheetsSystem::TryGetData(const std::string& sheetName, const std::string& cellsRange) {
    return service ? service->Read(sheetName + "!" + cellsRange) : Rows();
}

// This is no coroutine: the strings are joined before it returns, so the caller's references
// aren't needed during the wait.
foundation::Task<Rows> LoadDataFromGoogleSheetsSystem::TryGetDataAsync(const std::string& sheetName,
                                                                       const std::string& cellsRange) {
    if (!service) return Rows();
    return service->ReadLater(sheetName + "!" + cellsRange);
}

}   // namespace Systems
