#pragma once

#include "Scripts/Components/Balance/SheetSettingsComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Task.h"
#include "framework/core/Injected.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

/// [GameState, Database, Load] Runs all parsers of its entity at once, and ends its state when the last has finished.
class GoogleDataSystem final : public SystemOf<GoogleDataSystem, BaseGameStateSystem> {
protected:
    std::int32_t State() const override { return Identifiers::LoadDataFromGoogleState; }
    void ProcessState(std::int32_t, std::int32_t) override { LoadTables(this).Forget(); }

private:
    static foundation::Task<> LoadTables(Ref<GoogleDataSystem> self);

    Required<ParsingEnableComponent> parsing{this};
};

}   // namespace Systems
