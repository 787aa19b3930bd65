#include "engine/service/Services.h"

#include "engine/service/AdPanel.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"

namespace engine {

namespace {

// The settings with the file's values over them, if the file exists.
ServiceSettings Overridden(ServiceSettings settings, const std::filesystem::path& file) {
    const foundation::Where where(file.string());
    if (std::filesystem::exists(file)) foundation::ReadValue(foundation::ReadJsonFile(file, where), settings, where);
    return settings;
}

ServiceSettings Read(const std::filesystem::path& assets, const std::filesystem::path& playersFolder) {
    ServiceSettings settings = Overridden({}, assets / "services.json");
    // A damaged file of the player's is logged and ignored as a whole, so that the game still starts.
    foundation::Log::Guard("player's settings",
                           [&] { settings = Overridden(settings, playersFolder / "services.json"); });
    settings.spreadsheet.folder = assets / settings.spreadsheet.folder;
    return settings;
}

}   // namespace

foundation::FieldTable ServiceSettings::Fields() {
    return foundation::TableOf<&ServiceSettings::ads, &ServiceSettings::adPanel, &ServiceSettings::spreadsheet,
                               &ServiceSettings::pageAlwaysThere>();
}

Services::Services(const std::filesystem::path& assets, const std::filesystem::path& playersFolder)
    : settings(Read(assets, playersFolder)),
      ads(settings.ads, std::make_unique<AdPanel>(settings.adPanel)),
      analytics(playersFolder / "analytics.log"),
      attribution(playersFolder / "attribution.log"),
      crashReports(playersFolder / "crashes.log") {}

}   // namespace engine
