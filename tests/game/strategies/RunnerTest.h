// Units whose AI runs a graph from a file.
#pragma once

#include "Scripts/Commands/Strategies.h"
#include "game/strategies/components/StateContextComponent.h"
#include "game/strategies/components/StrategyComponents.h"
#include "game/systems/Strategies/AINPCSystem.h"
#include "tests/game/strategies/GraphTest.h"

namespace Strategies {

class RunnerTest : public GraphTest {
protected:
    // Write the files before this call, as Load may create assets here. The component gets its
    // graph before Init, so the system starts with a complete strategy.
    Entity& Unit(std::string_view graph, bool manualStart = false) {
        Entity& unit = Entity::Get("Unit");
        auto& strategy = unit.AddComponent<AIStrategyComponent>();
        strategy.baseStrategy = &Load(graph);
        strategy.manualStart = manualStart;
        unit.AddVoskSystem(new Systems::AINPCSystem);
        return unit.Init();
    }
    // Unit doesn't add this component itself, and the result is dereferenced unchecked, so the
    // entity must have one.
    static StateContextComponent& ContextOf(const Entity& unit) { return *unit.GetComponent<StateContextComponent>(); }
};

}   // namespace Strategies
