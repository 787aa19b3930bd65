/*
 * Resolves effect identifiers in two ways: to the prefab that shows the effect, and to the point
 * of a view where it should appear. Both take the first match.
 */
#include "Scripts/Components/Presentation/Effects/FXComponents.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable VisualFXHolderComponent::FXLink::Fields() {
    return foundation::TableOf<&FXLink::fXIdentifier, &FXLink::AssetReference>();
}

FieldTable VisualFXHolderComponent::Fields() { return foundation::TableOf<&VisualFXHolderComponent::fXLinks>(); }

const Prefab* VisualFXHolderComponent::TryGetReferenceToFX(std::int32_t fxId) const {
    const auto found = std::ranges::find(fXLinks, fxId, &FXLink::fXIdentifier);
    return found == fXLinks.end() ? nullptr : found->AssetReference.get();
}

FieldTable FXComponent::Fields() { return foundation::TableOf<&FXComponent::FxId>(); }

// Empty points are skipped. The position is returned by value as it is at the call, so it doesn't
// follow a view that moves afterwards.
std::optional<glm::vec3> FxPointsProviderComponent::TryGetPointByFxId(std::int32_t fxId) const {
    for (const auto& point : Get())
        if (point && point->FxId() == fxId) return point->Position();
    return std::nullopt;
}

}   // namespace Components
