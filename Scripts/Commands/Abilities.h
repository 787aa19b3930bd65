// An ability is an entity of its own. A unit is asked to execute one, by index or by type, and forwards the request.
#pragma once

#include "framework/core/Names.h"

#include <cstdint>

namespace VOSKFramework::Core {
class Entity;
}

namespace Systems {
class IAbility;
}

namespace Commands {

/// [Abilities] Switches an ability on or off; sent to the ability's entity. Owner is the unit that it runs for. Owner
/// and Target may be null.
struct ExecuteAbilityCommand {
    Entity* Target = nullptr;
    Entity* Owner = nullptr;
    bool Enabled = false;   // false switches a lasting ability off
    bool IgnorePredicates = false;
};

/// [Abilities] Switches the passive systems of an ability, or the passive parts of a composite one, on or off.
struct ExecutePassiveAbilityCommand {
    Entity* Target = nullptr;
    Entity* Owner = nullptr;
    bool Enabled = false;
};

// Sent to a unit with an AbilitiesHolderComponent. The index is the ability's container index, or an additional one.
struct ExecuteAbilityByIDCommand {
    std::int32_t AbilityIndex = 0;
    Entity* Target = nullptr;
    Entity* Owner = nullptr;
    bool Enable = false;
    bool IgnorePredicates = false;
};

/// [Abilities, Weapon] Asks a unit with an AbilitiesByTypeHolderComponent, such as a weapon, to execute its ability of
/// an AbilityTypeIdentifier.
struct ExecuteAbilityByTypeCommand {
    std::int32_t TypeIndex = 0;
    Entity* Target = nullptr;
    Entity* Owner = nullptr;
    bool Enable = false;
    bool IgnorePredicates = false;
};

// Sent by an ability to its own entity after it has run; not sent when a predicate stopped it.
struct AbilityWasExecutedCommand {
    Systems::IAbility* Ability = nullptr;
    bool Enabled = false;
};

/// [Abilities] Tells a unit's systems that its abilities are loaded and can be executed.
struct AbilitiesReadyCommand {};

/// [Abilities, Weapon] Tells the block or hero that its weapon was asked to execute an ability, so that the carrier can
/// animate.
struct WeaponExecutedAbilityCommand {
    std::int32_t AbilityTypeId = 0;
};

}   // namespace Commands
