// External services: advertisements, analytics, crash reports, tables on the net.
//
// Settings stand in assets/services.json. A file of that name in the player's folder overrides them: a place for what
// must not be in the program, such as the path of a key file.
#pragma once

#include "engine/service/Ads.h"
#include "engine/service/CrashReports.h"
#include "engine/service/EventFile.h"
#include "engine/service/Spreadsheet.h"
#include "foundation/Reachable.h"

namespace engine {

struct ServiceSettings {
    AdSettings ads;
    std::string adPanel;   // the prefab of a simulated advertisement; empty for a plain one
    SpreadsheetSettings spreadsheet;
    std::string pageAlwaysThere;   // for IsOnline()
    static foundation::FieldTable Fields();
};

class Services : public foundation::Reachable<Services> {
public:
    Services(const std::filesystem::path& assets, const std::filesystem::path& playersFolder);

    const ServiceSettings settings;
    Ads ads;
    EventFile analytics, attribution;
    CrashReports crashReports;
};

}   // namespace engine
