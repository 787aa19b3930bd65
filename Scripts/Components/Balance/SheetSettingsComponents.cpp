/*
 * Describes which sheet ranges are parsed and whether parsing is on, and reads the key file for
 * access to them. The settings come from component data, the key's path from the service settings.
 */
#include "Scripts/Components/Balance/SheetSettingsComponents.h"

#include "engine/service/Services.h"
#include "foundation/Fields.h"
#include "foundation/Files.h"

#include <algorithm>

namespace Components {

FieldTable GoogleSheetSettings::Fields() {
    using Self = GoogleSheetSettings;
    return foundation::TableOf<&Self::Identifier, &Self::SheetName, &Self::CellsRange,
                               foundation::AtLeast<&Self::ColumnsToParse, 0>>();
}

FieldTable GoogleSheetSettingsComponent::Fields() {
    return foundation::TableOf<&GoogleSheetSettingsComponent::settings>();
}

// Returns the first entry with this id, or null. The pointer leads into the component's own list.
const GoogleSheetSettings* GoogleSheetSettingsComponent::TryGetSettings(std::int32_t parsingId) const {
    const auto found = std::ranges::find(settings, parsingId, [](const auto& sheet) { return sheet.Identifier.Id; });
    return found == settings.end() ? nullptr : &*found;
}

FieldTable ParsingEnableComponent::Fields() { return foundation::TableOf<&ParsingEnableComponent::enable>(); }

std::string GoogleCredentialsComponent::GetCredentials() const {
    const std::string& file = Services::Current().settings.spreadsheet.keyFile;
    if (file.empty()) return {};
    std::string key = foundation::ReadFile(file);
    // An empty file is an error, so that an empty result can only mean that no file is named. The
    // file is read again on each call.
    if (key.empty()) throw foundation::DataError(file + " is empty");
    return key;
}

}   // namespace Components
