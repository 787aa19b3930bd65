// Named player actions, independent of the device. Designers list it in maps:
//
//     {"maps": [{"name": "Player", "actions": [{"name": "Fire", "follows": "Press"},
//                                              {"name": "Point", "follows": "Position"},
//                                              {"name": "Move"}]}]}
//
// An action follows the pointer, or, like "Move" here, only what an on-screen control writes (Input::Write).
#pragma once

#include "engine/assets/Asset.h"
#include "foundation/Event.h"

#include <glm/vec2.hpp>

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class InputAction {
public:
    enum class Source { Nothing, Press, Position };
    enum class Phase { Waiting, Started, Performed, Cancelled };

    const std::string& Name() const { return name; }
    void Enable();   // until then, the action raises no event

    // The current value and phase, not a snapshot of the last event.
    glm::vec2 Value() const { return value; }   // pixels of the picture for a position, (1, 0) for a press
    Phase GetPhase() const { return phase; }
    // True if the last press ended because the window lost its focus, not because the player let go.
    bool IsLost() const { return isLost; }

    // Started: the value leaves zero. Performed: after Started, and at each further change. Cancelled: it is zero
    // again.
    using Event = foundation::Event<const InputAction&>;
    Event& Started() const { return *started; }
    Event& Performed() const { return *performed; }
    Event& Cancelled() const { return *cancelled; }

    static foundation::FieldTable Fields();

private:
    friend class Input;
    void Set(glm::vec2 newValue, bool isPointerLost = false);
    void Report(Phase newPhase, const Event& event);

    std::string name;
    Source follows = Source::Nothing;
    bool isEnabled = false;
    bool isLost = false;
    glm::vec2 value{0};
    Phase phase = Phase::Waiting;
    std::unique_ptr<Event> started = std::make_unique<Event>(), performed = std::make_unique<Event>(),
                           cancelled = std::make_unique<Event>();
};

struct InputMap {
    std::string name;
    std::vector<InputAction> actions;

    void Enable();
    static foundation::FieldTable Fields();
};

class InputActions final : public AssetOf<InputActions> {
public:
    static constexpr std::string_view folder = "input";
    static foundation::FieldTable Fields();

    InputAction* Find(std::string_view name);   // the first of that name, in the order of the maps

    std::vector<InputMap> maps;
};

}   // namespace engine
