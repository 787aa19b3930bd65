/*
 * Both entry points share one routine, which reads the price from the ability, and the balance and
 * level data from the world. It sends the analytics event before it touches the energy. A missing
 * component counts as zero, so the event still goes out.
 */
#include "game/systems/Weapons/AbilityCosts.h"

#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Economy/CostComponents.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "Scripts/VOSKGenerated/AssetNameMaps.h"
#include "framework/core/EntityManager.h"
#include "game/systems/Services/BattleAnalytics.h"

namespace Systems {

namespace {

void Pay(const Entity& ability, std::string eventName, std::int32_t weaponId) {
    Core::World& world = EntityManager::Default();
    const auto* const analytics = world.GetSingleComponent<AnalyticsGlobalParametersComponent>();
    auto* const energy = world.GetSingleComponent<PlayerEnergyComponent>();
    const auto* const cost = ability.GetComponent<EnergyCostComponent>();
    const int price = cost ? cost->Value() : 0;

    AnalyticsEventCommand event{std::move(eventName),
                                {{"try_number", analytics ? analytics->LevelTryCount() : 0},
                                 {"current_stage", analytics ? analytics->CurrentStageOrder : 0},
                                 {"energy_balance", energy ? energy->Value() : 0}}};
    // Zero stands for no weapon, as with a grenade: its event has neither name nor price, though
    // the price is still charged below.
    if (weaponId) {
        event.Parameters.emplace_back("weapon_name", IdentifierToStringMap::NameOrNumber(weaponId));
        event.Parameters.emplace_back("price", price);
    }
    event.Parameters.emplace_back("tower_hp", TowerHp());
    event.Parameters.emplace_back("energy_level", EnergyLevel());
    world.Command(event);

    // The charge must follow the event: with 50 energy and a price of 20, the event reports 50 and
    // then -20 is applied.
    if (energy && price) energy->ChangeValue(-price);
}

}   // namespace

void PayForGrenade(const Entity& ability) { Pay(ability, "use_granade", 0); }
void PayForUltimate(const Entity& ability, std::int32_t weaponId) { Pay(ability, "use_ability", weaponId); }

}   // namespace Systems
