/*
 * Reads the action maps from data and turns changes of an action's value into events. Enable
 * registers an action with Input, which from then on passes values to Set; Set compares them with
 * the last one and reports the phases that follow.
 */
#include "engine/input/InputActions.h"

#include "engine/input/Input.h"
#include "foundation/Fields.h"

template <> struct foundation::EnumNames<engine::InputAction::Source> {
    using enum engine::InputAction::Source;
    // Nothing has no name here; it is what an action has when its data leaves `follows` out.
    static constexpr std::pair<std::string_view, engine::InputAction::Source> names[] = {{"Press", Press},
                                                                                         {"Position", Position}};
};

namespace engine {

using foundation::FieldTable;

FieldTable InputAction::Fields() { return foundation::TableOf<&InputAction::name, &InputAction::follows>(); }

FieldTable InputMap::Fields() { return foundation::TableOf<&InputMap::name, &InputMap::actions>(); }

FieldTable InputActions::Fields() { return foundation::TableOf<&InputActions::maps>(); }

void InputAction::Enable() {
    // A second call does nothing, so an action is listed once. Input keeps its address, so the
    // action must not move in memory afterwards.
    if (!std::exchange(isEnabled, true)) Input::Current().Add(*this);
}

// A press goes from (0, 0) to (1, 0) and raises Started, then Performed; its release raises
// Cancelled. A repeated value raises nothing.
void InputAction::Set(glm::vec2 newValue, bool isPointerLost) {
    if (newValue == value) return;
    value = newValue;
    isLost = isPointerLost;
    if (value == glm::vec2(0)) {
        Report(Phase::Cancelled, *cancelled);
        // Only after the report, so that listeners of Cancelled still read that phase.
        phase = Phase::Waiting;
        return;
    }
    if (phase == Phase::Waiting) Report(Phase::Started, *started);
    Report(Phase::Performed, *performed);
}

void InputAction::Report(Phase newPhase, const Event& event) {
    phase = newPhase;
    event.InvokeGuarded(name, *this);
}

void InputMap::Enable() {
    for (InputAction& action : actions) action.Enable();
}

InputAction* InputActions::Find(std::string_view name) {
    for (InputMap& map : maps)
        for (InputAction& action : map.actions)
            if (action.Name() == name) return &action;
    return nullptr;
}

}   // namespace engine
