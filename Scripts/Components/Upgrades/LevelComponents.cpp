#include "Scripts/Components/Upgrades/LevelComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable LevelComponent::Fields() {
    return foundation::TableOf<foundation::Renamed<&LevelComponent::value, "level">>();
}

}   // namespace Components
