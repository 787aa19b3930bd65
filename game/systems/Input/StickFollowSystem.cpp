/*
 * Keeps the last pointer position from the events and applies it to the stick in each update, so
 * the base keeps following a pointer that is held still beyond the radius.
 */
#include "game/systems/Input/StickFollowSystem.h"

#include "framework/engine-binding/actors/Actor.h"

#include <glm/geometric.hpp>

namespace Systems {

namespace {

bool IsZero(glm::vec2 vector) { return glm::dot(vector, vector) < 1e-10f; }

}   // namespace

void StickFollowSystem::AfterEntityInit() {
    if (Actor) stick = Actor->Object().GetBelow<StickWidget>(Search::ActiveOnly);
}

void StickFollowSystem::ProcessPointerDown(glm::vec2 position) {
    lastCursorPos = position;
    if (HasStick()) stick->SetPosition(position);
}

void StickFollowSystem::ProcessPointerUp(glm::vec2) {
    lastCursorPos = {0, 0};
    if (HasStick()) stick->RestorePosition();
}

void StickFollowSystem::ProcessDrag(glm::vec2 position) {
    lastCursorPos = position;
    if (HasStick() && radiusComponent->Radius > 0)
        stick->Delta = WithinRadius(position - stick->Center()) / radiusComponent->Radius;
}

void StickFollowSystem::UpdateLocal() {
    const auto* const input = Owner->GetSystem<StickInputSystem>();
    // A pinch acts as a release: it zeroes the stored position, so later updates do nothing until
    // a new press or drag.
    if (input && input->IsPinched) return ProcessPointerUp(lastCursorPos);
    if (!HasStick() || IsZero(lastCursorPos)) return;

    const glm::vec2 offset = lastCursorPos - stick->Center();
    const glm::vec2 knob = WithinRadius(offset);
    stick->Rect->SetAnchoredPosition(knob);
    // The check keeps normalize from dividing by a zero length while the pointer is within the
    // radius.
    if (!IsZero(offset - knob)) stick->UpdatePosition(glm::normalize(offset - knob));
}

glm::vec2 StickFollowSystem::WithinRadius(glm::vec2 offset) const {
    const float length = glm::length(offset), radius = radiusComponent->Radius;
    // With a radius of 50, the offset (60, 80) has length 100 and becomes (30, 40).
    return length <= radius ? offset : offset / length * radius;
}

}   // namespace Systems
