#include "Scripts/Components/Movement/DeviationCurvesCollection.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable DeviationCurvesCollection::Fields() {
    using foundation::Field;
    static constexpr foundation::FieldRow rows[] = {Field<&DeviationCurvesCollection::xDeviationCurve>(),
                                                    Field<&DeviationCurvesCollection::yDeviationCurve>(),
                                                    Field<&DeviationCurvesCollection::zDeviationCurve>()};
    return rows;
}

glm::vec3 DeviationCurvesCollection::GetValueByCurves(float progress, const glm::vec3& start,
                                                      const glm::vec3& target) const {
    const glm::vec3 share(xDeviationCurve.At(progress), yDeviationCurve.At(progress), zDeviationCurve.At(progress));
    return start + (target - start) * share;
}

}   // namespace Components
