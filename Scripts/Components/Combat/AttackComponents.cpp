#include "Scripts/Components/Combat/AttackComponents.h"

#include "foundation/Fields.h"

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable DamageComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&DamageComponent::value>()};
    return rows;
}

FieldTable AttackSpeedComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&AttackSpeedComponent::attackSpeed>()};
    return rows;
}

FieldTable SimpleDamageComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&SimpleDamageComponent::Dmg>(), Field<&SimpleDamageComponent::DmgType>(),
                                        Field<&SimpleDamageComponent::value>("Value"),
                                        Field<&SimpleDamageComponent::id>("Id"),
                                        Field<&SimpleDamageComponent::subId>("SubId")};
    return rows;
}

}   // namespace Components
