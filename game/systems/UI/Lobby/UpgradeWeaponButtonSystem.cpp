/*
 * Draws the lobby's upgrade button for the weapon mounted on the tower block. InitSystem takes
 * that weapon from the block, and Draw then reads its rank and looks it up twice in the upgrade
 * table: once for the next step, which decides between upgrade, evolution and maximum, and once
 * for the current step, which holds the price.
 */
#include "game/systems/UI/Lobby/UpgradeWeaponButtonSystem.h"

#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/UI/ValueConverter.h"
#include "Scripts/Components/UI/Views/Buttons/Toggles.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"

namespace Systems {

namespace {

std::int32_t KindOf(const Entity& weapon) {
    // A weapon without the tag gets id 0 for both the upgrade id and the table look-ups.
    const auto* const tag = weapon.GetComponent<WeaponTagComponent>();
    return tag ? tag->WeaponId.Id : 0;
}

}   // namespace

void UpgradeWeaponButtonSystem::InitSystem() {
    // Target() answers with currentWeapon, so it is stored before InitButton. Without a block or a
    // mount it stays empty.
    if (const auto* const mount = Block() ? Block()->GetComponent<CurrentWeaponComponent>() : nullptr)
        currentWeapon = mount->Weapon;
    InitButton();
}

void UpgradeWeaponButtonSystem::BeforeDispose() {
    if (Entity* const weapon = currentWeapon.Get()) weapon->RemoveComponent<AlreadyHaveWeaponUpgradeUITagComponent>();
}

std::int32_t UpgradeWeaponButtonSystem::UpgradeId(const Entity& weapon) const {
    return upgradeIds->TryGetUpgradeId(KindOf(weapon));
}

void UpgradeWeaponButtonSystem::Draw(const Entity& weapon) {
    const Rank rank = RankOf(weapon);
    SetText(Identifiers::LevelText, LevelText(rank.Level));
    if (const auto* const damage = weapon.GetComponent<DamageComponent>())
        SetText(Identifiers::DamageText, Helpers::ValueConverter::FloatToRoundedString(damage->Value()));

    const WeaponLevelDataContainer* const next = table->TryGetNextStep(KindOf(weapon), rank);
    // A higher level in the next step means evolution: from level 2, a next step at level 2 is a
    // plain upgrade, one at level 3 an evolution.
    const bool isEvolution = next && next->Level > rank.Level;
    ShowHolder(Identifiers::MaxFrameHolder, !next);
    ShowHolder(Identifiers::UpgradeVisualHolder, !isEvolution);
    ShowHolder(Identifiers::EvolutionVisualHolder, isEvolution);
    auto* const points =
        Access() ? Access()->GetGenericComponent<UpgradeProgressBarMonoComponent>(Identifiers::UpgradeProgressBar)
                 : nullptr;
    // At the last step there is no next row, so all points are shown as filled.
    if (points) points->SetProgress(next ? rank.Stage : points->PointsCount());
    if (!next) return SetLook(Identifiers::MaxLevel, false);

    // The price stands in the row of the current rank, not in that of the next step.
    const WeaponLevelDataContainer* const row = table->TryGetLevelData(KindOf(weapon), rank.Level, rank.Stage);
    if (!row) return SetLook(Identifiers::NotActive, false);
    SetText(Identifiers::NextLevelText, LevelText(rank.Level + 1));
    SetText(Identifiers::Text, std::to_string(row->UpgradeCost));
    DrawOffer(weapon, isEvolution ? Identifiers::Evolution : Identifiers::Active);
}

}   // namespace Systems
