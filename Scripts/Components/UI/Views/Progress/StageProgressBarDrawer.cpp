/*
 * Turns one progress value into the fill of the bar image by adding up what each segment
 * contributes. A segment gives nothing before its range, a growing part inside it and its full
 * Weight after it, so a finished bar is as full as the sum of the weights.
 */
#include "Scripts/Components/UI/Views/Progress/StageProgressBarDrawer.h"

#include "foundation/Fields.h"
#include "foundation/Log.h"

namespace Components {

float PassedShare(const Helpers::Range& range, float value) {
    // Max is tested before Min so that a range whose ends are equal returns 1 here and never
    // reaches the division by zero below.
    if (value >= range.Max) return 1;
    if (value <= range.Min) return 0;
    if (range.Contain(value)) return (value - range.Min) / (range.Max - range.Min);
    foundation::Log::Warning("Something went wrong with progress calculation");   // one of the numbers is NaN
    return 0;
}

FieldTable StageProgressToFill::Fields() {
    return foundation::TableOf<&StageProgressToFill::Weight, &StageProgressToFill::Range>();
}

FieldTable StageProgressBarDrawer::Fields() {
    return foundation::TableOf<&StageProgressBarDrawer::stageProgressToFill,
                               &StageProgressBarDrawer::progressBarFill>();
}

void StageProgressBarDrawer::DrawProgress(float progress) {
    float fill = 0;
    for (const StageProgressToFill& segment : stageProgressToFill) fill += segment.GetVisualProgress(progress);
    progressBarFill->fillAmount = fill;
}

}   // namespace Components
