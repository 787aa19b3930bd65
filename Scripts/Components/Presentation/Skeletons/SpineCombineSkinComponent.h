#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/ICheckFields.h"

#include <string>
#include <vector>

namespace Components {

/// [Animation, Skin] Merges several skins of a skeleton into the one that SpineSkinSystem puts on the view.
class SpineCombineSkinComponent final : public BaseComponent, public Runhost::ICheckFields {
public:
    static FieldTable Fields();
    void CheckFields(const foundation::Where& where) const override;
    void Init() override;
    bool HasData() const { return static_cast<bool>(skeletonDataAsset); }

    Skin CombinedSkin;

private:
    AssetRef<const Skeleton> skeletonDataAsset;
    std::vector<std::string> skin;   // skin names; later skins cover earlier ones
};

}   // namespace Components
