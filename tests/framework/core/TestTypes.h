// What the core's own tests are made of.
#pragma once

#include "foundation/Clock.h"
#include "framework/core/Component.h"
#include "framework/core/Injected.h"
#include "framework/core/World.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"
#include "tests/framework/core/counters/CounterTypes.h"

#include <functional>
#include <string>

namespace VOSKFramework::Core {

// Plays one frame by hand. The shared clock moves first, so the updates already see the new time,
// and EndFrame comes last, so that what they put off until the frame's end is settled within the
// same call.
inline void RunWholeFrame(World& world, float seconds = 0.25f) {
    foundation::Clock::NextFrame(seconds);
    world.GlobalUpdateSystem.Update();
    world.GlobalUpdateSystem.UpdateDelta(seconds);
    world.GlobalUpdateSystem.LateUpdate();
    world.EndFrame();
}

// An initialised entity of the default world.
inline Entity& Live(foundation::Ref<BaseSystem> system = nullptr) {
    Entity& entity = Entity::Get("Enemy");
    // Goes on before Init, so the system is already there when the entity initialises; with the
    // default null the entity gets none.
    if (system) entity.AddVoskSystem(system);
    return entity.Init();
}

}   // namespace VOSKFramework::Core

namespace Commands {

struct HealCommand {
    int Amount = 0;
};

}   // namespace Commands

namespace Components {

class HealthComponent final : public BaseComponent {
public:
    int Value = 10;
};

// Writes down what happens to it.
inline std::string journal;

class ToldComponent final : public BaseComponent {
public:
    ~ToldComponent() override { journal += "~told "; }
    void Init() override { journal += "Init "; }
    void AfterInit() override {
        journal += "AfterInit ";
        // The hook runs after the entry, so what it writes stands behind it. An unset one is
        // skipped, because calling an empty std::function throws.
        if (afterInit) afterInit();
    }
    void BeforeDispose() override { journal += "BeforeDispose "; }
    void Dispose() override {
        journal += "Dispose ";
        if (dispose) dispose();
    }

    std::function<void()> afterInit, dispose;
};

// A world accepts one component of such a type at a time; a second is refused while the first
// holds the place.
class LeaderComponent final : public BaseComponent, public IWorldSingleComponent {};

}   // namespace Components

namespace Systems {

class HealthSystem final : public SystemOf<HealthSystem, BaseSystem, IUpdatable, IReactCommand<Commands::HealCommand>> {
public:
    void UpdateLocal() override { ++updates; }
    // Heals through the required component of the same entity: from the starting 10, an Amount of
    // 5 gives 15.
    void CommandReact(const Commands::HealCommand& command) override { health->Value += command.Amount; }
    int updates = 0;

private:
    Required<Components::HealthComponent> health{this};
};

}   // namespace Systems
