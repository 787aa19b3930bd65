// Effects that show for a moment: an explosion, a mark on the ground. Whoever wants one says where, and an idle view of
// it plays there:
//
//     world.Command(SpawnFXToCoordCommand{Identifiers::GrenadeExplosion, place});
#pragma once

#include "engine/animation/ClipPlayer.h"
#include "engine/render/ParticleRenderer.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"
#include "framework/engine-binding/containers/Identifiers.h"
#include "framework/engine-binding/pooling/PoolableViews.h"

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

// ---- places for them on the view of a unit ---------------------------------------------------------------

class IFxPoint {
public:
    virtual std::int32_t FxId() const = 0;
    virtual glm::vec3 Position() const = 0;
};

class FxPointMonoComponent final : public BehaviourOf<FxPointMonoComponent>, public IFxPoint {
public:
    static FieldTable Fields();
    std::int32_t FxId() const override { return fxIdentifier; }
    glm::vec3 Position() const override { return GetTransform().Position(); }

private:
    FXIdentifier fxIdentifier;
};

class FxPointsProviderComponent final : public BasePartsProviderComponent<IFxPoint> {
public:
    std::optional<glm::vec3> TryGetPointByFxId(std::int32_t fxId) const;
};

// ---- on the view of an effect ----------------------------------------------------------------------------

enum class ObjectsToEnable { ParticlesOnly, ParticlesAndAnimationClip, AnimationClipOnly };

// Plays it each time that it comes out of its pool.
class EnableFxOnPoolingComponent final : public BehaviourOf<EnableFxOnPoolingComponent>,
                                         public IStartOnPooling,
                                         public IStopOnPooling {
public:
    static FieldTable Fields();
    void OnCreated() override;
    void StartOnPooling() override;
    void Stop() override;

private:
    ObjectsToEnable objectsToEnable = ObjectsToEnable::ParticlesAndAnimationClip;
    std::vector<Handle<ParticleRenderer>> particleSystems;
    Handle<ClipPlayer> animationClip;
};

}   // namespace Components
