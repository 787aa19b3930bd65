#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Image.h"
#include "framework/core/helpers/MathHelpers.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

// How much of the range lies below the value, from 0 to 1. A range of length 0 is passed as soon as it is reached.
float PassedShare(const Helpers::Range& range, float value);

// A segment of the bar: it fills by Weight while the progress goes through Range.
struct StageProgressToFill {
    static FieldTable Fields();
    float GetVisualProgress(float progress) const { return Weight * PassedShare(Range, progress); }

    float Weight = 0;
    Helpers::Range Range;
};

// Turns the progress through a location into the fill of the stage bar, so that the fill meets each fortress icon where
// the view has placed it.
class StageProgressBarDrawer final : public BehaviourOf<StageProgressBarDrawer> {
public:
    static FieldTable Fields();
    void DrawProgress(float progress);

private:
    std::vector<StageProgressToFill> stageProgressToFill;
    foundation::Needed<Link<Image>> progressBarFill;
};

}   // namespace Components
