// A path between two points, with one curve for each axis. A curve gives the fraction of the distance covered;
// values below 0 and above 1 lead beyond the end points.
#pragma once

#include "engine/tween/Curve.h"
#include "framework/engine-binding/Names.h"

#include <glm/vec3.hpp>

namespace Components {

struct DeviationCurvesCollection {
    static FieldTable Fields();
    glm::vec3 GetValueByCurves(float progress, const glm::vec3& start, const glm::vec3& target) const;

    Curve xDeviationCurve = atTarget, yDeviationCurve = atTarget, zDeviationCurve = atTarget;

private:
    inline static const Curve atTarget{{{0, 1}, {1, 1}}};
};

}   // namespace Components
