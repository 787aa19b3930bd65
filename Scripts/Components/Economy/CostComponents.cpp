/*
 * Registers the three prices as data fields, each with a lower bound of zero. The value is
 * inherited, but every class lists it in a table of its own.
 */
#include "Scripts/Components/Economy/CostComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable GoldCostComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&GoldCostComponent::value, 0>>();
}

FieldTable EnergyCostComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&EnergyCostComponent::value, 0>>();
}

FieldTable SellCostComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&SellCostComponent::value, 0>>();
}

}   // namespace Components
