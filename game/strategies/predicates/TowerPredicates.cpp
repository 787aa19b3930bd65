// Predicates on the blocks and weapons of the tower.
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Tower/TowerStateComponent.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "foundation/Fields.h"
#include "framework/core/components/SharedComponents.h"
#include "game/strategies/predicates/WorldPredicate.h"

#include <algorithm>

namespace Predicates {

static bool HasBlocks(const TowerTagComponent& tower, int count) {
    const auto* const holder = tower.Owner->GetComponent<TowerBlocksHolderComponent>();
    return holder && static_cast<int>(holder->Blocks.size()) >= count;
}
struct TowerHasBlocksValuePredicate final : WorldPredicate<TowerHasBlocksValuePredicate, HasBlocks> {};

// The saved layout is asked, since it stays whole while the tower loses blocks in a battle or is being rebuilt.
static bool HasNoBareBlock(const TowerStateComponent& tower) {
    return std::ranges::none_of(tower.BlocksData,
                                [](const auto& entry) { return entry.second.WeaponData.WeaponId == 0; });
}

struct TowerHasNoBareBlockPredicate final : WorldPredicate<TowerHasNoBareBlockPredicate, HasNoBareBlock> {};

/// [Predicates, Tower, Weapon] Ready if a living weapon of the named kind stands on the tower.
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
    foundation::Needed<WeaponIdentifier> weaponIdentifier;
};

}   // namespace Predicates
