#pragma once

#include "Scripts/Commands/Combat.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Systems {

/// [Player, GameLogic] When the hero's health runs out, tells the world that the battle is lost, and destroys the hero.
class PlayerDeathSystem final
    : public SystemOf<PlayerDeathSystem, BaseSystem, IHaveActor, IReactCommand<AfterCommand<DamageCommand<float>>>> {
public:
    void CommandReact(const AfterCommand<DamageCommand<float>>&) override;

private:
    Required<HealthComponent> health{this};
};

}   // namespace Systems
