// Short effects, such as an explosion or a mark on the ground. A system names the effect and the position, and a pooled
// view plays there:
//
//     world.Command(SpawnFXToCoordCommand{Identifiers::GrenadeExplosion, place});
#pragma once

#include "Scripts/Components/Presentation/Views/Effects/FxPointMonoComponent.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace Components {

/// [FX, Holder] The prefab of each effect identifier, from which PoolFxGlobalSystem plays effects.
class VisualFXHolderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    struct FXLink {
        static FieldTable Fields();
        FXIdentifier fXIdentifier;
        foundation::Needed<AssetRef<Prefab>> AssetReference;
    };

    static FieldTable Fields();
    const std::vector<FXLink>& FXLinks() const { return fXLinks; }
    const Prefab* TryGetReferenceToFX(std::int32_t fxId) const;   // the first match, or null

private:
    std::vector<FXLink> fXLinks;
};

/// [FX] Names the effect that the entity's systems spawn, such as a projectile's impact.
class FXComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    FXIdentifier FxId;
};

/// [FX, Provider] Finds the point of the entity's view at which an effect should appear.
class FxPointsProviderComponent final : public BasePartsProviderComponent<IFxPoint> {
public:
    std::optional<glm::vec3> TryGetPointByFxId(std::int32_t fxId) const;
};

}   // namespace Components
