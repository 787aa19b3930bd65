/*
 * Finds a unit's effect prefab by identifier, with a linear search over its listed rows.
 */
#include "Scripts/Components/Presentation/Effects/FXReferenceHolderComponent.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable FXReferenceHolderComponent::FXContainer::Fields() {
    return foundation::TableOf<&FXContainer::Identifier, &FXContainer::FXReference>();
}

FieldTable FXReferenceHolderComponent::Fields() {
    return foundation::TableOf<&FXReferenceHolderComponent::fxContainers>();
}

// A second row with the same identifier is never reached, so the order of the rows matters.
const Prefab* FXReferenceHolderComponent::TryGetFXReference(std::int32_t fxId) const {
    const auto found = std::ranges::find(fxContainers, fxId, &FXContainer::Identifier);
    return found == fxContainers.end() ? nullptr : found->FXReference.get();
}

}   // namespace Components
