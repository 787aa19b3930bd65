#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Text.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <vector>

namespace Components {

// The view of the bin on which blocks are sold.
class SellButtonMonoComponent final : public BehaviourOf<SellButtonMonoComponent> {
public:
    struct VisualStyleConfig {
        static FieldTable Fields();
        VisualStyleIdentifier Identifier;
        foundation::Needed<Link<SceneObject>> StateHolder;   // shown in this style only
    };

    static FieldTable Fields();
    void SetVisual(std::int32_t style);
    void ShowCost(int cost) { costText->SetText(std::to_string(cost)); }
    engine::Bounds Bounds() const;   // in world units, through the main camera

private:
    std::vector<VisualStyleConfig> visualStyleConfigs;
    foundation::Needed<Link<Text>> costText;
    foundation::Needed<Link<RectTransform>> rectTransform;
};

}   // namespace Components
