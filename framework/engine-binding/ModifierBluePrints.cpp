/*
 * Lets designer data describe a float modifier: the field tables expose its values, and Modify
 * applies them through ModifiersCalculation.
 */
#include "framework/engine-binding/ModifierBluePrints.h"

#include "foundation/Fields.h"

namespace VOSKFramework::Runhost {

using foundation::Field;
using foundation::FieldRow;

foundation::FieldTable RunhostFloatModifier::Fields() {
    static constexpr FieldRow rows[] = {
        Field<&RunhostFloatModifier::value>(), Field<&RunhostFloatModifier::calculationType>(),
        Field<&RunhostFloatModifier::modifierType>(), Field<&RunhostFloatModifier::guid>(),
        Field<&RunhostFloatModifier::modifierIdentifier>()};
    return rows;
}

const foundation::Guid& RunhostFloatModifier::ModifierGuid() const {
    // Data without a guid gets one on the first request, and it is kept, so that later calls
    // return the same one.
    if (guid.IsEmpty()) guid = foundation::Guid::New();
    return guid;
}

void RunhostFloatModifier::Modify(float& currentMod) const {
    // currentMod is both input and result, so modifiers applied in turn build on each other.
    currentMod = Core::ModifiersCalculation::GetResult(currentMod, value, calculationType, modifierType);
}

foundation::FieldTable FloatModifierBluePrint::Fields() {
    static constexpr FieldRow rows[] = {Field<&FloatModifierBluePrint::modifier>()};
    return rows;
}

}   // namespace VOSKFramework::Runhost
