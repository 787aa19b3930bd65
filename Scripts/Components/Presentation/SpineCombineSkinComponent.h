#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

#include <string>
#include <vector>

namespace Components {

class SpineCombineSkinComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;
    Skin CombinedSkin;

private:
    AssetRef<const Skeleton> skeletonDataAsset;
    std::vector<std::string> skin;   // names; the later ones cover the earlier
};

}   // namespace Components
