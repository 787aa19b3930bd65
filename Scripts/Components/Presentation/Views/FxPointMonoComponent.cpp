/*
 * Gives the field table of an effect's marker point: its effect identifier.
 */
#include "Scripts/Components/Presentation/Views/FxPointMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable FxPointMonoComponent::Fields() { return foundation::TableOf<&FxPointMonoComponent::fxIdentifier>(); }

}   // namespace Components
