// The player's touches, as a window or a test reports them, and the actions that follow from them.
//
// Reports are queued until the frame's first step. Actions get a touch before the UI does. They follow the
// first pointer that went down, until it is up again, or the mouse while nothing is down.
#pragma once

#include "engine/input/InputActions.h"
#include "foundation/Event.h"
#include "foundation/Reachable.h"

#include <glm/vec2.hpp>

#include <cstdint>
#include <string_view>
#include <vector>

namespace engine {

struct PointerEvent {
    enum class Kind { Down, Move, Up };
    Kind kind = Kind::Down;
    int id = 0;              // 0 is the mouse, fingers count from 1
    glm::vec2 position{0};   // pixels of the picture, origin bottom left
    glm::vec2 delta{0};      // since the pointer's last event
    bool isLost = false;     // ended because the window lost focus; the player did not release it
};

class Input : public foundation::Reachable<Input> {
public:
    // A finger's `device` is any number that is unique while it is down.
    static constexpr std::int64_t mouse = -1;
    void Down(std::int64_t device, glm::vec2 position) { reports.push_back({device, position, Kind::Down}); }
    void Move(std::int64_t device, glm::vec2 position) { reports.push_back({device, position, Kind::Move}); }
    void Up(std::int64_t device, glm::vec2 position) { reports.push_back({device, position, Kind::Up}); }

    void Deliver();
    void DropPresses();   // those that wait for delivery; their moves and releases then count for nothing
    void LoseFocus();     // every pointer goes up, within the call

    // For on-screen controls: gives the enabled actions of that name a value.
    void Write(std::string_view action, glm::vec2 value);

    foundation::Event<const PointerEvent&> pointerChanged;

private:
    friend class InputAction;
    using Kind = PointerEvent::Kind;
    struct Report {
        std::int64_t device;
        glm::vec2 position;
        Kind kind;
        bool isLost = false;
    };
    struct Pointer {
        std::int64_t device;
        glm::vec2 position{0};
        bool isDown = false;
    };

    void Add(InputAction& action);
    std::size_t FindPointer(std::int64_t device);
    void Deliver(const Report& report);
    void SetActions(InputAction::Source source, glm::vec2 value, bool isLost = false);

    std::vector<Report> reports;
    std::vector<Pointer> pointers{{mouse}};   // by id; a finger takes the lowest place that is free
    int followed = -1;                        // id of the pointer that the actions follow
    glm::vec2 position{0};
    std::vector<InputAction*> actions;   // in the order of enabling
};

}   // namespace engine
