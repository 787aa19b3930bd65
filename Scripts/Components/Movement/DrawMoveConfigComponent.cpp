/*
 * Lists the fields that make up a move's settings, among them the nested curves, which have a
 * field table of their own in DeviationCurvesCollection.
 */
#include "Scripts/Components/Movement/DrawMoveConfigComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable DrawMoveConfigComponent::Fields() {
    using Self = DrawMoveConfigComponent;
    return foundation::TableOf<&Self::duration, &Self::delay, &Self::isControlledByCurves,
                               &Self::deviationCurvesCollections, &Self::isStartPositionRandom,
                               &Self::positionRandomRadius>();
}

}   // namespace Components
