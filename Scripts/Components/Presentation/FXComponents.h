// Effects that show for a moment: an explosion, a mark on the ground. Whoever wants one says where, and an idle view of
// it plays there:
//
//     world.Command(SpawnFXToCoordCommand{Identifiers::GrenadeExplosion, place});
#pragma once

#include "Scripts/Components/Presentation/Views/FxPointMonoComponent.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Components {

// The views of all effects.
class VisualFXHolderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    struct FXLink {
        static FieldTable Fields();
        FXIdentifier fXIdentifier;
        foundation::Needed<AssetRef<Prefab>> AssetReference;
    };

    static FieldTable Fields();
    const std::vector<FXLink>& FXLinks() const { return fXLinks; }
    const Prefab* TryGetReferenceToFX(std::int32_t fxId) const;   // the first of that name; null when there is none

private:
    std::vector<FXLink> fXLinks;
};

// The one that its entity shows.
class FXComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    FXIdentifier FxId;
};

class FxPointsProviderComponent final : public BasePartsProviderComponent<IFxPoint> {
public:
    std::optional<glm::vec3> TryGetPointByFxId(std::int32_t fxId) const;
};

}   // namespace Components
