/*
 * Turns queued reports of the mouse and fingers into pointer events and action values. Each report
 * passes through Deliver, which finds the device's pointer, drops what doesn't fit its state,
 * updates the actions and then raises pointerChanged. Listeners run in the middle of this and may
 * call back, so state is brought up to date before they are called.
 */
#include "engine/input/Input.h"

#include <algorithm>
#include <functional>

namespace engine {

void Input::Add(InputAction& action) {
    actions.push_back(&action);
    // An action that is enabled late starts with the current position, without raising an event.
    if (action.follows == InputAction::Source::Position) action.value = position;
}

void Input::Deliver() {
    while (!reports.empty()) {   // a listener may add reports, or call Deliver itself
        // Copied and removed first: a listener that adds reports may move the queue's memory, and
        // a nested Deliver must not meet this report again.
        const Report report = reports.front();
        reports.erase(reports.begin());
        Deliver(report);
    }
}

void Input::DropPresses() {
    std::erase_if(reports, [](const Report& report) { return report.kind == Kind::Down; });
}

void Input::LoseFocus() {
    // What is queued comes first, so that the loop below sees which pointers are really down by
    // now.
    Deliver();
    for (const Pointer& pointer : pointers)
        if (pointer.isDown) reports.push_back({pointer.device, pointer.position, Kind::Up, true});
    Deliver();
}

// The index of the device's pointer. A new finger gets the lowest free index.
std::size_t Input::FindPointer(std::int64_t device) {
    if (device == mouse) return 0;
    const auto fingers = pointers.begin() + 1;
    // Only a pointer that is down is matched by device, so a number may be used again after
    // release. If fingers 1 and 2 are down and 1 is lifted, the next new finger becomes 1.
    auto found = std::find_if(fingers, pointers.end(),
                              [&](const Pointer& pointer) { return pointer.isDown && pointer.device == device; });
    if (found == pointers.end()) found = std::find_if_not(fingers, pointers.end(), std::mem_fn(&Pointer::isDown));
    if (found == pointers.end()) found = pointers.insert(found, Pointer{});
    found->device = device;
    return static_cast<std::size_t>(found - pointers.begin());
}

void Input::Deliver(const Report& report) {
    const std::size_t place = FindPointer(report.device);
    const int id = static_cast<int>(place);
    // Not to be used once listeners run: a nested Deliver may grow `pointers` and leave the
    // reference dangling. The id stays good.
    Pointer& pointer = pointers[place];
    const bool wasDown = pointer.isDown, isHover = !wasDown && report.kind == Kind::Move;
    if (isHover ? report.device != mouse : wasDown == (report.kind == Kind::Down))
        return;   // a hovering finger, or a repeated down or up

    const glm::vec2 delta = wasDown ? report.position - pointer.position : glm::vec2(0);
    pointer.position = report.position;
    if (!isHover) pointer.isDown = report.kind != Kind::Up;
    // A second finger that goes down while one is followed doesn't take over; it only raises
    // pointerChanged.
    if (followed < 0 && report.kind == Kind::Down) followed = id;
    if (followed == id || (followed < 0 && isHover)) {
        position = report.position;
        SetActions(InputAction::Source::Position, position);   // first: listeners of a press read the position
    }
    if (isHover) return;
    if (followed == id && report.kind != Kind::Move) {
        // Cleared before the listeners run, so that a press delivered from within one can be
        // followed.
        if (report.kind == Kind::Up) followed = -1;
        SetActions(InputAction::Source::Press, {report.kind == Kind::Down ? 1 : 0, 0}, report.isLost);
    }
    pointerChanged.InvokeGuarded("pointer", {report.kind, id, report.position, delta, report.isLost});
}

void Input::SetActions(InputAction::Source source, glm::vec2 value, bool isLost) {
    // By index, since a listener may enable an action, which appends to the list.
    for (std::size_t i = 0; i < actions.size(); ++i)
        if (actions[i]->follows == source) actions[i]->Set(value, isLost);
}

void Input::Write(std::string_view action, glm::vec2 value) {
    for (std::size_t i = 0; i < actions.size(); ++i)
        if (actions[i]->name == action) actions[i]->Set(value);
}

}   // namespace engine
