#pragma once

#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "framework/core/Injected.h"
#include "framework/engine-binding/actors/AfterView.h"

namespace Systems {

/// [Abilities, Visual] Tells a unit's abilities, which have no view of their own, when the unit's view is ready and
/// when it is reset.
class InitAbilitiesAfterSpawnViewSystem final : public SystemOf<InitAbilitiesAfterSpawnViewSystem, BaseViewSystem> {
protected:
    void InitAfterViewLocal() override { abilitiesHolder->ForEachAbility(AfterViewService::InitParts); }
    void ResetLocal() override { abilitiesHolder->ForEachAbility(AfterViewService::ResetParts); }

private:
    Required<AbilitiesHolderComponent> abilitiesHolder{this};
};

}   // namespace Systems
