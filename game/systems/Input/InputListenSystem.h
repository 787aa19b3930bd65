/*
 * Declares a system that lists the input actions with their identifiers and subscriptions:
 * InitSystem fills the list, each priority update polls it and Dispose empties it.
 */
#pragma once

#include "Scripts/Components/Input/InputComponents.h"
#include "foundation/Event.h"
#include "framework/core/Injected.h"
#include "framework/core/updates/Updates.h"

#include <vector>

namespace Systems {

/// [Input] Turns the player's actions into commands to every listening entity of every world.
class InputListenSystem final : public SystemOf<InputListenSystem, BaseSystem, IPriorityUpdatable> {
public:
    static constexpr std::string_view Features[]{"InputManager"};
    static constexpr std::string_view RequiredAtContainer[]{"InputActionsComponent"};

    void InitSystem() override;
    int Priority() const override { return -5; }
    void PriorityUpdateLocal() override;
    void Dispose() override { actions.clear(); }

private:
    struct UpdateableAction {
        std::int32_t index;
        // Points into the action list of the component's asset, so that list must not be resized
        // while this entry exists.
        const InputAction* action;
        foundation::Subscription started, performed, cancelled;
    };

    Required<InputActionsComponent> inputActions{this};
    std::vector<UpdateableAction> actions;
};

}   // namespace Systems
