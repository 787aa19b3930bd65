// A unit asks for a health bar with a tag. HealthBarsManagerSystem answers with a bar entity from its pool.
#pragma once

#include "framework/core/Component.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// ---- on the unit -----------------------------------------------------------------------------------

/// [UI, HealthBar] When a unit shows its health bar, and what that bar looks like.
class HealthBarVisualSettingsComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    bool ShowHealthValue = false;
    bool ShowHealthBarOnlyWhenDamaged = true;
    bool VerticalBar = false;
};

/// [UI, HealthBar, Tag] Present while a unit wants a health bar.
class ShowHpBarTagComponent final : public BaseComponent {
public:
    AliveEntity HpBar;
    bool IsUpdated = false;   // the bar must be redrawn
    bool ShowHpValue = false, VerticalBar = false;
};

/// [UI, HealthBar, Tag] Marks a unit that has been given its bar, so that it gets no second one.
class AlrdyHaveHPBarTagComponent final : public BaseComponent {};

// ---- on the bar ------------------------------------------------------------------------------------

/// [UI, HealthBar] Ties a bar to the unit that it follows. An idle bar has none.
class HealthBarComponent final : public BaseComponent {
public:
    AliveEntity HPBarOwner;
};

}   // namespace Components
