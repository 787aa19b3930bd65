#include "Scripts/Components/Combat/AttackComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable DamageComponent::Fields() { return foundation::TableOf<&DamageComponent::value>(); }

FieldTable AttackSpeedComponent::Fields() { return foundation::TableOf<&AttackSpeedComponent::attackSpeed>(); }

FieldTable SimpleDamageComponent::Fields() {
    return foundation::TableOf<&SimpleDamageComponent::Dmg, &SimpleDamageComponent::DmgType,
                               foundation::Renamed<&SimpleDamageComponent::value, "Value">,
                               foundation::Renamed<&SimpleDamageComponent::id, "Id">,
                               foundation::Renamed<&SimpleDamageComponent::subId, "SubId">>();
}

FieldTable AOERadiusComponent::Fields() { return foundation::TableOf<&AOERadiusComponent::radius>(); }

FieldTable RadiusComponent::Fields() { return foundation::TableOf<&RadiusComponent::Radius>(); }

}   // namespace Components
