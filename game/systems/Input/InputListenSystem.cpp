/*
 * Turns input actions into entity commands by two routes. Started, performed and cancelled events
 * are passed on by subscriptions as they fire, while an action found in the Performed phase also
 * sends an InputCommand in each priority update. Both routes reach the tagged listeners of every
 * world and carry the identifier from the settings.
 */
#include "game/systems/Input/InputListenSystem.h"

#include "Scripts/Commands/Input.h"
#include "engine/input/InputActions.h"
#include "framework/core/EntityManager.h"
#include "framework/core/helpers/VOSKDebug.h"

#include <algorithm>

namespace Systems {

namespace {

template <class Command> void SendCommandToAllListeners(std::int32_t index, const InputAction& context) {
    if (!EntityManager::IsAlive()) return;
    EntityManager::ForEachWorld([&](Core::World& world) {
        for (Entity& listener : world.GetFilter<InputListenerTagComponent>())
            listener.Command(Command{index, &context});
    });
}

template <class Command> InputAction::Event::Listener SenderOf(std::int32_t index) {
    // The index is captured by value, since the listener outlives the loop pass that creates it.
    return [index](const InputAction& action) { SendCommandToAllListeners<Command>(index, action); };
}

}   // namespace

// The first map of the asset is the game's own.
void InputListenSystem::InitSystem() {
    // The check for empty maps must come before the loop, which calls front() on them.
    if (!inputActions->actions || inputActions->actions->maps.empty())
        return VOSKDebug::LogError("containers/" + std::string(Owner->ContainerID()) +
                                   ".json has no input actions to listen to");
    for (InputAction& action : inputActions->actions->maps.front().actions) {
        const auto& settings = inputActions->inputActionSettings;
        const auto found = std::ranges::find(settings, action.Name(), &InputActionSettings::ActionName);
        // An action whose name has no entry in the settings is logged and skipped: it is not
        // enabled here and sends nothing, while the remaining actions are still set up.
        if (found == settings.end()) {
            VOSKDebug::LogError(Owner->ID + " has no identifier for the input action " + action.Name());
            continue;
        }
        const std::int32_t index = found->Identifier;
        action.Enable();
        actions.push_back({index, &action, action.Started().Subscribe(SenderOf<InputStartedCommand>(index)),
                           action.Performed().Subscribe(SenderOf<InputPerformedCommand>(index)),
                           action.Cancelled().Subscribe(SenderOf<InputEndedCommand>(index))});
    }
}

void InputListenSystem::PriorityUpdateLocal() {
    for (std::size_t i = 0; i < actions.size(); ++i)   // by index: a listener may end this system
        if (actions[i].action->GetPhase() == InputAction::Phase::Performed)
            SendCommandToAllListeners<InputCommand>(actions[i].index, *actions[i].action);
}

}   // namespace Systems
