#include "Scripts/Components/Weapons/UltimateComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable DamageMultiplierComponent::Fields() { return foundation::TableOf<&DamageMultiplierComponent::multiplier>(); }

}   // namespace Components
