#include "Scripts/Components/Upgrades/LevelComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable LevelComponent::Fields() {
    static constexpr foundation::FieldRow rows[] = {foundation::Field<&LevelComponent::value>("level")};
    return rows;
}

}   // namespace Components
