// Plays a weapon's skeletal animations: idle, ready for battle, and one for each ability type.
#pragma once

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Presentation/Skeletons/SpineAnimationMapComponent.h"
#include "Scripts/Components/Presentation/Views/Skeletons/WeaponSpineAnimationMonoComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/actors/AfterView.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace Systems {

class BaseWeaponAnimationSystem
    : public Reacting<BaseSystem, IHaveActor, IInitAfterView, IReactCommand<ExecuteAbilityByTypeCommand>> {
public:
    void InitSystem() override { InitAfterView(); }
    void InitAfterView() override;
    void Reset() override { weapon = {}; }
    void Dispose() override { Reset(); }
    void CommandReact(const ExecuteAbilityByTypeCommand& command) override;

protected:
    void Play(std::int32_t animationId) { animations->Play(weapon.get(), animationId); }

private:
    Required<SpineAnimationMapComponent> animations{this};
    Handle<WeaponSpineAnimationMonoComponent> weapon;
};

/// [Weapon, Animation] Animates a weapon on a block: idle in the lobby, ready once the battle begins, and at each
/// ability.
class WeaponAnimationSystem final
    : public SystemOf<WeaponAnimationSystem, BaseWeaponAnimationSystem, IReactGlobalCommand<BattleHasBegunCommand>> {
public:
    void CommandReact(const ExecuteAbilityByTypeCommand& command) override;
    void CommandGlobalReact(const BattleHasBegunCommand&) override;
};

/// [Weapon, Animation] Animates the hero's weapon, which is ready for battle from the start.
class HeroWeaponAnimationSystem final : public SystemOf<HeroWeaponAnimationSystem, BaseWeaponAnimationSystem> {
public:
    void InitAfterView() override;
};

}   // namespace Systems
