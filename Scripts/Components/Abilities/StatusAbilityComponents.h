// Abilities that change a counter of their target for as long as they are on.
#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/ModifierBluePrints.h"

namespace Components {

/// [Abilities, Modifiers] Base of the settings of an ability that puts a modifier on a counter of its target.
class StatusAbilityConfigComponent : public BaseComponent {
public:
    static FieldTable Fields();
    virtual std::int32_t StatusIdentifier() const = 0;   // the id of the counter to modify

    Ref<RunhostFloatModifier> FloatModifier = new RunhostFloatModifier;
    float TimeOfSlowDown = 0;   // seconds
};

/// [Abilities, Movement] The modifier that SlowDownAbilitySystem puts on its target's move speed.
class SlowDownConfigComponent final : public StatusAbilityConfigComponent {
public:
    static FieldTable Fields();
    std::int32_t StatusIdentifier() const override;

    float Delay = 0.5f;
    bool IsUnique = false;
};

}   // namespace Components
