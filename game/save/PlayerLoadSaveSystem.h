#pragma once

#include "Scripts/Commands/Services.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "game/save/SaveFile.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

#include <string>

namespace Systems {

/// [GameState, Player, Save] this system load and save player state
class PlayerLoadSaveSystem final
    : public SystemOf<PlayerLoadSaveSystem, BaseGameStateSystem, IReactGlobalCommand<SaveCommand>,
                      IReactGlobalCommand<LoadCommand>, IReactGlobalCommand<SaveDamagedCommand>> {
public:
    static constexpr std::string_view fileName = "/clzttp.json";

    ~PlayerLoadSaveSystem() override;   // at the quit: asks what to do if a save is still owed
    void InitSystem() override;
    void CommandGlobalReact(const SaveCommand&) override { Save(); }
    void CommandGlobalReact(const LoadCommand&) override { Load(); }
    void CommandGlobalReact(const SaveDamagedCommand& command) override;

protected:
    std::int32_t State() const override { return Identifiers::PlayerLoadState; }
    void ProcessState(std::int32_t, std::int32_t) override;

private:
    void Save();
    void Load();
    void Apply(std::string_view text);
    void ReportFault(std::string_view fault);
    void KeepDamaged(std::string_view fault);
    void TellOfDamage();
    static void UpdateAnalyticsData();

    SaveFile file{fileName};
    std::string damagedParts, copiesOfDamaged;   // a line for each, until the player is told
};

}   // namespace Systems
