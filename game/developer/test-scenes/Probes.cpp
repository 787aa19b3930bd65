/*
 * Merges several named skins into one for a skeleton, and copies a collider's world bounds into
 * public members for inspection.
 */
#include "game/developer/test-scenes/Probes.h"

#include "foundation/Fields.h"

namespace Developer {

FieldTable SpineSkinCombine::Fields() {
    return foundation::TableOf<&SpineSkinCombine::skin, &SpineSkinCombine::skeletonAnimation>();
}

void SpineSkinCombine::OnStart() {
    const Skeleton& skeleton = skeletonAnimation->GetSkeleton();
    for (const std::string& name : skin) {
        // An unknown name is logged and skipped, and the other parts are still worn.
        if (const Skin* const part = skeleton.skins.Find(name))
            combinedSkin.Add(*part);
        else
            Log::Error("the skeleton " + skeleton.Name() + " has no skin \"" + name + "\"", Object().NameInLog());
    }
    skeletonAnimation->SetSkin(combinedSkin);
}

// These are the names that the skeleton offers, not the ones chosen in `skin`.
std::vector<std::string> SpineSkinCombine::GetSkinNames() const {
    std::vector<std::string> names;
    for (const Skin& known : skeletonAnimation->GetSkeleton().skins) names.push_back(known.name);
    return names;
}

FieldTable TestColliderBound::Fields() { return foundation::TableOf<&TestColliderBound::cachedCollider>(); }

void TestColliderBound::OnFrame() {
    // Without a collider, Bounds keeps its last value.
    if (cachedCollider) Bounds = cachedCollider->WorldBounds();
}

void TestColliderBound::GetBound() {
    // Measured only on a call, so a difference from Bounds shows how the collider has changed
    // since.
    if (cachedCollider) ManualBounds = cachedCollider->WorldBounds();
}

FieldTable AttackRangeDebugDrawer::Fields() {
    return foundation::TableOf<&AttackRangeDebugDrawer::RangeColor, &AttackRangeDebugDrawer::Radius>();
}

}   // namespace Developer
