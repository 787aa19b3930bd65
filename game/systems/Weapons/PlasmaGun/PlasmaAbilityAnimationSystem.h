/*
 * Connects a weapon's view with three inputs: its ability command, the start of the battle and the
 * ultimate tag. The view's parts are held as handles between the two view callbacks, and two flags
 * remember what is playing.
 */
#pragma once

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Presentation/Skeletons/SpineAnimationMapComponent.h"
#include "Scripts/Components/Presentation/Views/Effects/IPlayFX.h"
#include "Scripts/Components/Presentation/Views/Skeletons/WeaponSpineAnimationMonoComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/actors/AfterView.h"

#include <vector>

namespace Systems {

/// [Weapon, Animation] Plays the plasma gun's animations and effects: in one style for its own attack, in another for
/// an ultimate.
class PlasmaAbilityAnimationSystem final
    : public SystemOf<PlasmaAbilityAnimationSystem, BaseViewSystem, IHaveActor, IUpdatable,
                      IReactCommand<AfterCommand<ExecuteAbilityByTypeCommand>>,
                      IReactGlobalCommand<BattleHasBegunCommand>> {
public:
    void UpdateLocal() override;
    // Tests the stored isUltimate flag, not the tag, so it sees the state of the last update.
    void CommandReact(const AfterCommand<ExecuteAbilityByTypeCommand>& command) override;
    void CommandGlobalReact(const BattleHasBegunCommand&) override;

protected:
    void InitAfterViewLocal() override;
    void ResetLocal() override;

private:
    // Leaves both flags and the style alone; callers set those first.
    void PlayEffects(bool enable);

    Required<SpineAnimationMapComponent> animations{this};
    // Entries can be empty, so each is checked before use.
    std::vector<Handle<IPlayFX>> fxOnView;
    Handle<WeaponSpineAnimationMonoComponent> weaponSpineAnimation;
    // isShooting holds the last accepted command, and isUltimate the tag's last seen state.
    bool isShooting = false, isUltimate = false;
};

}   // namespace Systems
