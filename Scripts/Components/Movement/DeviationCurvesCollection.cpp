/*
 * Blends two points axis by axis: the curves are read at the same progress, and a curve's value
 * scales its axis's part of the way from start to target.
 */
#include "Scripts/Components/Movement/DeviationCurvesCollection.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable DeviationCurvesCollection::Fields() {
    return foundation::TableOf<&DeviationCurvesCollection::xDeviationCurve, &DeviationCurvesCollection::yDeviationCurve,
                               &DeviationCurvesCollection::zDeviationCurve>();
}

glm::vec3 DeviationCurvesCollection::GetValueByCurves(float progress, const glm::vec3& start,
                                                      const glm::vec3& target) const {
    const glm::vec3 share(xDeviationCurve.At(progress), yDeviationCurve.At(progress), zDeviationCurve.At(progress));
    // With start.x 2, target.x 10 and a curve value of 0.25, x is 2 + 8 * 0.25 = 4.
    return start + (target - start) * share;
}

}   // namespace Components
