/*
 * Lets an object be told its visual style by identifier, and pairs styles with scales for
 * FindScale to search.
 */
#pragma once

#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <glm/vec3.hpp>
#include <vector>

namespace Components {

class IHaveVisualStyle {
public:
    virtual void SetVisualStyle(std::int32_t visualStyle) = 0;   // a VisualStyleIdentifier
};

struct VisualStyleToScale {
    static FieldTable Fields();
    VisualStyleIdentifier VisualStyle;
    // An entry that gives no scale keeps 1 on all three axes.
    glm::vec3 Scale{1};
};

const glm::vec3* FindScale(const std::vector<VisualStyleToScale>& scales, std::int32_t visualStyle);   // may be null

}   // namespace Components
