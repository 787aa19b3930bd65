// Health bars and damage numbers.
#pragma once

#include "framework/core/Entity.h"

#include <glm/vec3.hpp>

#include <cstdint>

namespace Components {
class ShowHpBarTagComponent;
enum class DamageReactionType;
}   // namespace Components

namespace Commands {

/// [UI, HealthBar] Makes the bar that it is sent to show a value, and write it out as well if ShowValue is set.
template <class T> struct RedrawBarCommand {
    T CurrentValue{}, MaxValue{};
    bool ShowValue = false;
};

/// [UI, HealthBar] Turns the bar that it is sent to upright, or lays it flat.
struct SetHPBarOrientationCommand {
    bool VerticalBar = false;
};

/// [UI, HealthBar] Asks the world for the health bar of Owner. No system reacts to it: units ask with their tag.
struct ShowHPBarCommand {
    Ref<Components::ShowHpBarTagComponent> ShowHpBarTagComponent;
    Entity* Owner = nullptr;
};

/// [UI, Damage] Asks the world for a number that floats up from a point of the field.
struct ShowDamageCommand {
    float Value = 0;
    glm::vec3 Position{0};
    Components::DamageReactionType ReactionType{};
    std::int32_t DamageType = 0;   // a DamageIdentifier, which selects the colour
};

}   // namespace Commands
