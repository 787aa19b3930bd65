/*
 * Implements the float modifier that designers set in data, and the field table of the asset that
 * wraps one.
 */
#include "framework/engine-binding/containers/ModifierBluePrints.h"

#include "foundation/Fields.h"

namespace VOSKFramework::Runhost {

foundation::FieldTable RunhostFloatModifier::Fields() {
    return foundation::TableOf<&RunhostFloatModifier::value, &RunhostFloatModifier::calculationType,
                               &RunhostFloatModifier::modifierType, &RunhostFloatModifier::guid,
                               &RunhostFloatModifier::modifierIdentifier>();
}

const foundation::Guid& RunhostFloatModifier::ModifierGuid() const {
    // The field is mutable so that this const getter can fill it. Later calls return the same
    // GUID, and one already set is kept.
    if (guid.IsEmpty()) guid = foundation::Guid::New();
    return guid;
}

void RunhostFloatModifier::Modify(float& currentMod) const {
    // Replaces the caller's running value with the result, so the order of successive modifiers
    // can matter.
    currentMod = Core::ModifiersCalculation::GetResult(currentMod, value, calculationType, modifierType);
}

foundation::FieldTable FloatModifierBluePrint::Fields() {
    return foundation::TableOf<&FloatModifierBluePrint::modifier>();
}

}   // namespace VOSKFramework::Runhost
