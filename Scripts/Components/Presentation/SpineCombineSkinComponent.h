#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

#include <string>
#include <vector>

namespace Components {

/// [Animation, Skin] Merges several skins of a skeleton into the one that SpineSkinSystem puts on the view.
class SpineCombineSkinComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;
    bool HasData() const { return static_cast<bool>(skeletonDataAsset); }

    Skin CombinedSkin;

private:
    AssetRef<const Skeleton> skeletonDataAsset;
    std::vector<std::string> skin;   // skin names; later skins cover earlier ones
};

}   // namespace Components
