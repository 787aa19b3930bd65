/*
 * Publishes the ultimate's damage factor as a data field with 0 as its lower bound.
 */
#include "Scripts/Components/Weapons/UltimateComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable DamageMultiplierComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&DamageMultiplierComponent::multiplier, 0>>();
}

}   // namespace Components
