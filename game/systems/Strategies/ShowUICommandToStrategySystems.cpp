/*
 * Hands a ShowUICommand to the matching strategy component of the owner. The two systems differ
 * only in how the command reaches them and in the component type they pass to the shared
 * templates.
 */
#include "game/systems/Strategies/ShowUICommandToStrategySystems.h"

#include "framework/core/Entity.h"
#include "framework/core/helpers/VOSKDebug.h"

namespace Systems {

namespace {

// A missing component is only logged; the system stays in place.
template <class Component> void LogIfMissing(const Entity& entity) {
    if (!entity.ContainsMask<Component>())
        VOSKDebug::LogError("we dont have needed type ShowUICommand on " + entity.ID);
}

// Looks the component up anew for each command, and ignores the command if there is none.
template <class Component> void Execute(const Entity& entity, const ShowUICommand& command) {
    if (auto* const component = entity.GetComponent<Component>()) component->Execute(command);
}

}   // namespace

void GlobalShowUICommandToStrategySystem::InitSystem() { LogIfMissing<GlobalShowUICommandToStrategyComponent>(*Owner); }
void GlobalShowUICommandToStrategySystem::CommandGlobalReact(const ShowUICommand& command) {
    Execute<GlobalShowUICommandToStrategyComponent>(*Owner, command);
}

void LocalShowUICommandToStrategySystem::InitSystem() { LogIfMissing<LocalShowUICommandToStrategyComponent>(*Owner); }
void LocalShowUICommandToStrategySystem::CommandReact(const ShowUICommand& command) {
    Execute<LocalShowUICommandToStrategyComponent>(*Owner, command);
}

}   // namespace Systems
