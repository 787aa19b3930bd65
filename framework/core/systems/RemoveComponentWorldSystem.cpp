#include "framework/core/systems/RemoveComponentWorldSystem.h"

#include "framework/core/World.h"

namespace Systems {

void RemoveComponentWorldSystem::CommandGlobalReact(const RemoveVoskComponentWorldCommand& command) {
    componentsForRemove.push_back(command.Component);
}

void RemoveComponentWorldSystem::CommandGlobalReact(const AddVoskComponentWorldCommand& command) {
    componentsToAdd.push_back(command);
}

// Hooks of the components may ask for more of either.
void RemoveComponentWorldSystem::PreFinishUpdate() {
    for (std::size_t i = 0; i < componentsForRemove.size(); ++i) {
        const Ref<BaseComponent> component = componentsForRemove[i];
        if (IsAlive(component.get())) component->Owner->RemoveComponent(component->GetTypeHashCode());
    }
    componentsForRemove.clear();
    for (std::size_t i = 0; i < componentsToAdd.size(); ++i) {
        const AddVoskComponentWorldCommand command = componentsToAdd[i];
        if (command.Component && command.Entity.IsAlive()) command.Entity.Entity->AddComponent(command.Component);
    }
    componentsToAdd.clear();
}

}   // namespace Systems
