// What the flights of reward icons share.
#pragma once

#include "Scripts/Commands/Economy.h"
#include "Scripts/Components/Movement/DrawMoveConfigComponent.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Systems {

struct FlyingIcon {
    // Counts the frame's time, first against the delay. Returns whether the icon moves in this frame.
    bool PassTime();
    // Destroys the view, and raises the amount that the counter's widget shows.
    void Land() const;

    Handle<SceneObject> Resource;
    std::int32_t CounterID = 0;
    int Amount = 0;
    float Delay = 0, CurrentTime = 0;   // seconds
};

// An icon on its way from a point to an object that may move.
struct MoveResourceContext : FlyingIcon {
    // Puts the icon where it belongs at its current time. Returns whether it has arrived.
    bool MoveTowards(const glm::vec3& target, const DrawMoveConfigComponent& path) const;

    glm::vec3 StartPosition{0};
    Handle<SceneObject> Target;
    glm::vec3 AlternativeTargetPosition{0};   // stands in for a target that is gone
};

// How much each icon of a reward carries: its capacity, or more if there would be too many icons. 0 if there is no room
// for another one.
int AmountPerIcon(int reward, int capacity, std::size_t flying);

SceneObject* ViewObjectOf(const AliveEntity& entity);   // null for an entity that is gone or has no view

// Where the icons of an entity start: its drop point if it names one, else its position. Empty if it has neither.
std::optional<glm::vec3> DropPointOf(const AliveEntity& entity);

// Advances each icon once, and moves those that have arrived to `landed`. The caller lands them afterwards, since
// whoever hears of a landing may start or drop flights.
template <class Icon, class Advance>
void AdvanceIcons(std::vector<Icon>& flying, std::vector<Icon>& landed, Advance advance) {
    landed.clear();
    auto kept = flying.begin();
    for (Icon& icon : flying)
        if (!icon.Resource || (icon.PassTime() && advance(icon)))
            landed.push_back(icon);
        else
            *kept++ = icon;
    flying.erase(kept, flying.end());
}

}   // namespace Systems
