/*
 * Lists what a window's asset can set. The actor and the type are declared as needed; the
 * container and canvas are not.
 */
#include "Scripts/Components/UI/UIBluePrint.h"

#include "foundation/Fields.h"
#include "framework/engine-binding/containers/EntityContainer.h"

namespace Components {

FieldTable UIBluePrint::Fields() {
    return foundation::TableOf<&UIBluePrint::UIActor, &UIBluePrint::Container, &UIBluePrint::UIType,
                               &UIBluePrint::AdditionalCanvasIdentifier, &UIBluePrint::Groups>();
}

}   // namespace Components
