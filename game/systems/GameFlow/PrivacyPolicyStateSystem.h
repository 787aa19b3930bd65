#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Task.h"
#include "game/systems/GameFlow/BaseGameStateSystem.h"

namespace Systems {

// The first state of each run: it waits until advertisements and analytics have started.
class PrivacyPolicyStateSystem final : public SystemOf<PrivacyPolicyStateSystem, BaseGameStateSystem> {
protected:
    std::int32_t State() const override { return Identifiers::PrivacyPolicyState; }
    void ProcessState(std::int32_t, std::int32_t) override { StartServices(this).Forget(); }

private:
    static foundation::Task<> StartServices(Ref<PrivacyPolicyStateSystem> self);
};

}   // namespace Systems
