#pragma once

#include "Scripts/Commands/Services.h"
#include "framework/core/Entity.h"
#include "framework/core/updates/Updates.h"
#include "game/save/SaveFile.h"

#include <map>
#include <string>

namespace Systems {

// Keeps each ISaveToSeparateFileComponent of its owner in a file of its own. The dirty ones are written on a timer, and
// with every save of the player.
class AnalyticsDataSaveLoadSystem final
    : public SystemOf<AnalyticsDataSaveLoadSystem, BaseSystem, IUpdatable, IReactGlobalCommand<LoadCommand>,
                      IReactGlobalCommand<PlayerWasLoadedCommand>, IReactGlobalCommand<SaveCommand>> {
public:
    void UpdateLocal() override;
    const std::string& CopiesOfDamaged() const { return copiesOfDamaged; }   // a line for each path
    void CommandGlobalReact(const LoadCommand&) override { Load(); }
    void CommandGlobalReact(const PlayerWasLoadedCommand&) override { isPlayerLoaded = true; }
    void CommandGlobalReact(const SaveCommand&) override { Save(); }

private:
    static constexpr float saveCooldown = 5;   // seconds of game time

    void Load();
    void Save();
    SaveFile& FileOf(const ISaveToSeparateFileComponent& component);

    std::map<std::string, SaveFile> files;
    std::string copiesOfDamaged;
    float currentCooldown = 0;
    bool isPlayerLoaded = false;   // a game that can't read the player's progress changes no file
};

}   // namespace Systems
