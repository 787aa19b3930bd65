/*
 * Checks each counter component in a table twice: as its type creates it, for its id and start
 * value, and again after 30 has been read into the field that designers set. Types are looked up
 * by the hash of their name, so no row needs the C++ type. Both values are read after the
 * component has joined an entity.
 */
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Fields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/counters/CounterComponents.h"

#include <gtest/gtest.h>

using namespace VOSKFramework::Core;

namespace {

struct Expected {
    std::string_view component;
    std::int32_t id;
    float start;
    std::string_view field;   // the field in which designers set the start value
};

// Rows are told apart by component name, as ids repeat: three of them carry Identifiers::Gold.
constexpr Expected counters[]{
    {"HealthComponent", Identifiers::Health, 10, "baseValue"},
    {"DamageComponent", Identifiers::Damage, 10, "value"},
    {"CooldownComponent", Identifiers::Cooldown, 0.7f, "value"},
    {"AttackSpeedComponent", Identifiers::AttackSpeed, 1, "attackSpeed"},
    {"MoveSpeedComponent", Identifiers::MoveSpeed, 1, "baseValue"},
    {"MaxMoveSpeedComponent", Identifiers::MaxMoveSpeed, 1, "value"},
    {"MoveForceComponent", Identifiers::MoveForce, 1, "value"},
    {"AttackDurationComponent", Identifiers::AttackDuration, 0, "value"},
    {"AttackRangeComponent", Identifiers::AttackRange, 0, "value"},
    {"TimeBetweenAttackComponent", Identifiers::TimeBetweenAttacks, 0, "value"},
    {"RotationSpeedComponent", Identifiers::RotationSpeed, 0, "value"},
    {"PlayerDistanceComponent", Identifiers::Distance, 0, "value"},
    {"EnergyGenerationComponent", Identifiers::EnergyRegeneration, 0, "value"},
    {"PlayerEnergyComponent", Identifiers::Energy, 0, "value"},
    {"PlayerGoldComponent", Identifiers::Gold, 0, "value"},
    {"CollectedGoldComponent", Identifiers::CollectedGold, 0, "value"},
    {"GoldWidgetCounterComponent", Identifiers::Gold, 0, "value"},
    {"GoldCostComponent", Identifiers::Gold, 0, "value"},
    {"EnergyCostComponent", Identifiers::Energy, 0, "value"},
    {"SellCostComponent", Identifiers::SellCost, 0, "value"},
    {"LevelComponent", Identifiers::Level, 0, "level"},
    {"LevelStageComponent", Identifiers::LevelStage, 0, "value"},
    {"PlayerMoveSpeedComponent", Identifiers::MoveSpeed, 0, "value"},
};

// Counters hold a float or an int. The first cast is by pointer and gives null for an int counter;
// the second is by reference, so a component that is neither throws std::bad_cast.
float ValueOf(const BaseComponent& component) {
    if (const auto* const real = dynamic_cast<const ICounter<float>*>(&component)) return real->Value();
    return static_cast<float>(dynamic_cast<const ICounter<int>&>(component).Value());
}

TEST(CounterComponents, StartAtTheValueInTheirData) {
    EntityManager manager;
    for (const auto& [name, id, start, field] : counters) {
        SCOPED_TRACE(name);
        const auto* const type = TypesMap::GetComponentInfo(foundation::HashOfName(name));
        // Stops the whole test, as the type is dereferenced below.
        ASSERT_TRUE(type);
        Entity& entity = Entity::Get(name);
        entity.Init();
        const BaseComponent& component = entity.AddComponent(type->Create());
        EXPECT_EQ(dynamic_cast<const ICounter<>&>(component).Id(), id);
        EXPECT_EQ(ValueOf(component), start);

        const foundation::Ref<BaseComponent> designed = type->Create();
        // The field table belongs to the complete type, so it needs the address of the whole
        // object. dynamic_cast<void*> gives that even where the BaseComponent part lies at another
        // offset. The 30 differs from each start value in the table, so a read that changed
        // nothing would show.
        foundation::ReadFields({{field, 30}}, dynamic_cast<void*>(designed.get()), type->Fields(),
                               foundation::Where("test"));
        entity.AddComponent(designed);
        EXPECT_EQ(ValueOf(*designed), 30);
    }
}

}   // namespace
