// What the core's own tests are made of.
#pragma once

#include "framework/core/Commands.h"
#include "framework/core/Component.h"
#include "framework/core/Injected.h"
#include "framework/core/Updates.h"

namespace Commands {

struct HealCommand {
    int Amount = 0;
};

}  // namespace Commands

namespace Components {

class HealthComponent final : public BaseComponent {
public:
    int Value = 10;
};

}  // namespace Components

namespace Systems {

class HealthSystem final : public SystemOf<HealthSystem, BaseSystem, IUpdatable, IReactCommand<Commands::HealCommand>> {
public:
    void UpdateLocal() override { ++updates; }
    void CommandReact(const Commands::HealCommand& command) override { health->Value += command.Amount; }
    int updates = 0;

private:
    Required<Components::HealthComponent> health{this};
};

}  // namespace Systems
