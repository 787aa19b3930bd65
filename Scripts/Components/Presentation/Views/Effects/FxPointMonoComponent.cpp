/*
 * Lists the effect identifier as the field that a marker point takes from its data.
 */
#include "Scripts/Components/Presentation/Views/Effects/FxPointMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable FxPointMonoComponent::Fields() { return foundation::TableOf<&FxPointMonoComponent::fxIdentifier>(); }

}   // namespace Components
