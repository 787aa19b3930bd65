// Small behaviours that a developer puts on an object to try something out, or to find it again.
#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/actors/IHaveActor.h"
#include "game/developer/Names.h"

#include <vector>

namespace Developer {

// Dresses a skeleton in several of its skins at once; later ones cover earlier ones.
class SpineSkinCombine final : public BehaviourOf<SpineSkinCombine> {
public:
    static FieldTable Fields();
    void OnStart() override;
    std::vector<std::string> GetSkinNames() const;
    const Skin& CombinedSkin() const { return combinedSkin; }

private:
    std::vector<std::string> skin;
    foundation::Needed<Link<SkeletonAnimation>> skeletonAnimation;
    Skin combinedSkin{"Combined Skin"};
};

class TestColliderBound final : public BehaviourOf<TestColliderBound> {
public:
    static FieldTable Fields();
    void OnFrame() override;
    void GetBound();

    engine::Bounds Bounds;         // measured anew in each frame
    engine::Bounds ManualBounds;   // as of the last GetBound

private:
    Link<Collider> cachedCollider;
};

// ---- these give a debugger the actor of their object, and draw nothing in the game ----

class AttackRangeDebugDrawer final : public BehaviourOf<AttackRangeDebugDrawer>, public IHaveActor {
public:
    static FieldTable Fields();
    static constexpr float arrowSize = 0.06f, lineSize = 0.02f;
    Colour RangeColor{0, 0, 1, 1};
    float Radius = 0.02f;
};

class DamageTester final : public BehaviourOf<DamageTester>, public IHaveActor {};
class DebugActorDrawer final : public BehaviourOf<DebugActorDrawer>, public IHaveActor {};
class DebugContactsDrawer final : public BehaviourOf<DebugContactsDrawer>, public IHaveActor {};
class DebugJumpDrawer final : public BehaviourOf<DebugJumpDrawer>, public IHaveActor {};

// ---- markers ----

class DebugFieldInfo final : public BehaviourOf<DebugFieldInfo> {};
class DebugLayerTest final : public BehaviourOf<DebugLayerTest> {};
class DebugLocationConfig final : public BehaviourOf<DebugLocationConfig> {};
class DebugPosition final : public BehaviourOf<DebugPosition> {};
class Ground final : public BehaviourOf<Ground> {};
class Wall final : public BehaviourOf<Wall> {};

}   // namespace Developer
