// An ability is an entity of its own. Its unit is told to execute it, by index or by type, and passes that on to it.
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

// To an ability. Owner is the unit that it runs for; both entities may be missing.
struct ExecuteAbilityCommand {
    Entity* Target = nullptr;
    Entity* Owner = nullptr;
    bool Enabled = false;   // false ends what lasts
    bool IgnorePredicates = false;
};

struct ExecutePassiveAbilityCommand {
    Entity* Target = nullptr;
    Entity* Owner = nullptr;
    bool Enabled = false;
};

// To a unit with an AbilitiesHolderComponent. The index is that of the ability's container, or an additional one.
struct ExecuteAbilityByIDCommand {
    std::int32_t AbilityIndex = 0;
    Entity* Target = nullptr;
    Entity* Owner = nullptr;
    bool Enable = false;
    bool IgnorePredicates = false;
};

// To a unit with an AbilitiesByTypeHolderComponent, such as a weapon. The type is an AbilityTypeIdentifier.
struct ExecuteAbilityByTypeCommand {
    std::int32_t TypeIndex = 0;
    Entity* Target = nullptr;
    Entity* Owner = nullptr;
    bool Enable = false;
    bool IgnorePredicates = false;
};

// From an ability to itself: it has run, and no predicate kept it from that.
struct AbilityWasExecutedCommand {
    Systems::IAbility* Ability = nullptr;
    bool Enabled = false;
};

struct AbilitiesReadyCommand {};   // to a unit: all its abilities are live

// To the block or hero that carries a weapon.
struct WeaponExecutedAbilityCommand {
    std::int32_t AbilityTypeId = 0;
};

}   // namespace Commands
