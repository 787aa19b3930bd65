/*
 * Describes the player's progress as a single saved field: the location number, wrapped as a
 * SavedCount and keyed 0.
 */
#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"

#include "foundation/PackedFields.h"
#include "foundation/SavedFields.h"

namespace Components {

using foundation::Keyed;
using foundation::SavedCount;

FieldTable PlayerProgressComponent::Fields() {
    return foundation::TableOf<Keyed<SavedCount<&PlayerProgressComponent::Value>, 0>>();
}

}   // namespace Components
