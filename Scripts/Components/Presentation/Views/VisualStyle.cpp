/*
 * Looks up the scale that a list gives for a visual style.
 */
#include "Scripts/Components/Presentation/Views/VisualStyle.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable VisualStyleToScale::Fields() {
    return foundation::TableOf<&VisualStyleToScale::VisualStyle, &VisualStyleToScale::Scale>();
}

// The result points into the list and is valid only while the list is unchanged. The first of
// duplicate styles counts.
const glm::vec3* FindScale(const std::vector<VisualStyleToScale>& scales, std::int32_t visualStyle) {
    const auto found = std::ranges::find(scales, visualStyle, &VisualStyleToScale::VisualStyle);
    return found == scales.end() ? nullptr : &found->Scale;
}

}   // namespace Components
