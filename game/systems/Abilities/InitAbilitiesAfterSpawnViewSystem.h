// Abilities have no view but their unit's: they hear when that is ready and when it goes away.
#pragma once

#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "framework/core/Injected.h"
#include "framework/engine-binding/actors/AfterView.h"

namespace Systems {

class InitAbilitiesAfterSpawnViewSystem final : public SystemOf<InitAbilitiesAfterSpawnViewSystem, BaseViewSystem> {
protected:
    void InitAfterViewLocal() override { abilitiesHolder->ForEachAbility(AfterViewService::InitParts); }
    void ResetLocal() override { abilitiesHolder->ForEachAbility(AfterViewService::ResetParts); }

private:
    Required<AbilitiesHolderComponent> abilitiesHolder{this};
};

}   // namespace Systems
