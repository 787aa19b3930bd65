// Predicates on the blocks and weapons of the tower.
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "framework/core/components/SharedComponents.h"
#include "game/strategies/predicates/WorldPredicate.h"

namespace Predicates {

struct TowerHasBlocksValuePredicate final
    : WorldPredicate<TowerHasBlocksValuePredicate, [](const TowerTagComponent& tower, int value) {
        const auto* const holder = tower.Owner->GetComponent<TowerBlocksHolderComponent>();
        return holder && static_cast<int>(holder->Blocks.size()) >= value;
    }> {};

struct TowerHasNeededWeaponPredicate final : PredicateOf<TowerHasNeededWeaponPredicate> {
    static FieldTable Fields() { return foundation::TableOf<&TowerHasNeededWeaponPredicate::weaponIdentifier>(); }
    bool IsReady(Entity*, Entity*) const override {
        auto& weapons = EntityManager::Default().GetFilter(Filter::Get<WeaponTagComponent, TowerPartTagComponent>(),
                                                           Filter::Get<IsDeadTagComponent>());
        weapons.ForceUpdateFilter();
        return weapons.FirstOrDefault([this](const Entity& weapon) {
            return weapon.IsAlive && weapon.GetComponent<WeaponTagComponent>()->WeaponId == weaponIdentifier;
        });
    }
    WeaponIdentifier weaponIdentifier;
};

}   // namespace Predicates
