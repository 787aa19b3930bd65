/*
 * Lists the members of the player row and its containers for the field tables, nested from
 * DataContainer through SpreadsheetContent down to PlayerData.
 */
#include "game/developer/importer/SampleRows.h"

#include "foundation/Fields.h"

namespace Developer {

FieldTable PlayerData::Fields() {
    return foundation::TableOf<&PlayerData::ID, &PlayerData::Name, &PlayerData::Level>();
}

FieldTable SpreadsheetContent::Fields() { return foundation::TableOf<&SpreadsheetContent::Players>(); }

FieldTable DataContainer::Fields() { return foundation::TableOf<&DataContainer::content>(); }

}   // namespace Developer
