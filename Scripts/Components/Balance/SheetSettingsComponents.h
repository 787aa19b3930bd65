// Where the balance sheets are read from.
#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <string>
#include <vector>

namespace Components {

struct GoogleSheetSettings {
    static FieldTable Fields();
    ParsingIdentifier Identifier;
    std::string SheetName, CellsRange;
    int ColumnsToParse = 0;   // a row with fewer cells is skipped
};

/// [Database] Tells each parser which range of which sheet it reads.
class GoogleSheetSettingsComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    const GoogleSheetSettings* TryGetSettings(std::int32_t parsingId) const;

private:
    std::vector<GoogleSheetSettings> settings;
};

// Switches the reading of balance sheets on. While it is off, the designers' defaults serve.
class ParsingEnableComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    bool Enable() const { return enable; }

private:
    bool enable = false;
};

/// [Database, Server] Gives the sheet reader the service account's key, from the file that the player's services.json
/// names.
class GoogleCredentialsComponent final : public BaseComponent {
public:
    std::string GetCredentials() const;   // empty when no file is named; throws when the file can't be read
};

}   // namespace Components
