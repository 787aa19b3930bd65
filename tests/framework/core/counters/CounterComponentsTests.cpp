/*
 * Drives counters directly, through the holder component and by commands to the entity, and
 * compares their values with what ReportSystem has heard. Both counters and the holder belong to
 * one entity, so a command to it can reach a counter by its id. Other tests check that a shared
 * counter outlives its entity and that plain counters come back after BeforeSync and AfterSync.
 */
#include "framework/core/EntityManager.h"
#include "framework/core/counters/CountersHolderSystem.h"
#include "tests/framework/core/counters/CounterTypes.h"
#include "tests/framework/core/counters/TestModifiers.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using namespace Components;
using namespace Systems;
using namespace Commands;
using foundation::Guid;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Writes down what counters report.
class ReportSystem final : public SystemOf<ReportSystem, BaseSystem, IReactCommand<DiffCounterCommand<float>>,
                                           IReactCommand<DiffCounterCommand<int>>> {
public:
    void CommandReact(const DiffCounterCommand<float>& command) override { Note(command); }
    void CommandReact(const DiffCounterCommand<int>& command) override {
        Note(command);
        // Runs inside the report, which lets a test look at the counter or change it before
        // ChangeValue has finished.
        if (onCoins) onCoins();
    }
    // Hands over the reports and empties the list, so that each check sees only what came after
    // the last one.
    std::vector<std::vector<float>> Take() { return std::exchange(reports, {}); }

    std::function<void()> onCoins;

private:
    void Note(const auto& command) {
        // The order is id, new value, previous value, maximum; the expected lists below rely on
        // it.
        reports.push_back({static_cast<float>(command.Id), static_cast<float>(command.Value),
                           static_cast<float>(command.PreviousValue), static_cast<float>(command.MaxValue)});
    }
    std::vector<std::vector<float>> reports;
};

struct EntityCounters : testing::Test {
    // The members are built before this body runs, so strength, coins and the holder are already
    // on the entity when its systems are added and Init is called.
    EntityCounters() {
        entity.AddVoskSystem(new CountersHolderSystem);
        entity.AddVoskSystem(reports);
        entity.Init();
    }

    EntityManager manager;
    Entity& entity = Entity::Get("Troll");
    StrengthComponent& strength = entity.AddComponent<StrengthComponent>();
    CoinsComponent& coins = entity.AddComponent<CoinsComponent>();
    const foundation::Ref<ReportSystem> reports = new ReportSystem;
    CountersHolderComponent& holder = entity.GetOrAddComponent<CountersHolderComponent>();
    const Guid owner = Guid::New();
};

TEST_F(EntityCounters, ReactiveOnesReportEachChange) {
    strength.ChangeValue(-10);
    EXPECT_THAT(reports->Take(), IsEmpty()) << "it isn't reactive yet";
    strength.ChangeValue(10);
    strength.SetReactive(true);

    const auto half = Modifier(Add, Percent, 50.0f);
    // 50 percent on top of 100 raises both the value and the maximum to 150.
    strength.AddModifier(owner, half);
    EXPECT_THAT(reports->Take(), ElementsAre(ElementsAre(1, 150, 100, 150)));
    // The value already stands at its maximum of 150, so adding 10 changes nothing and nothing is
    // reported.
    strength.ChangeValue(10);
    strength.SetValue(150);
    EXPECT_THAT(reports->Take(), IsEmpty()) << "the value is the same";
    strength.SetValue(0);
    strength.RemoveModifier(owner, half, false);
    EXPECT_THAT(reports->Take(), ElementsAre(ElementsAre(1, 0, 150, 150), ElementsAre(1, 0, 0, 100)))
        << "the new maximum is news as well";
    strength.AddModifier(owner, half);
    reports->Take();
    strength.Reset();
    EXPECT_EQ(strength.Value(), 100);
    EXPECT_THAT(reports->Take(), IsEmpty());

    entity.Pause();
    // The change takes effect while the entity is paused, but its report is lost and doesn't
    // follow after UnPause.
    strength.SetValue(5);
    entity.UnPause();
    EXPECT_THAT(reports->Take(), IsEmpty());
    EXPECT_EQ(strength.Value(), 5);
}

TEST_F(EntityCounters, CoinsReportBeforeTheyChange) {
    coins.SetValue(100);
    // The report already carries 70 while the counter still holds 100, so a listener that needs
    // the new value must read it from the command.
    reports->onCoins = [&] { EXPECT_EQ(coins.Value(), 100); };
    coins.ChangeValue(-30);
    EXPECT_EQ(coins.Value(), 70);
    // ChangeValue adds its amount to whatever the counter holds after the report. With 0 the 500
    // set here survives, as the next report's previous value shows, and -30 then gives 470.
    // SetValue itself reports nothing.
    reports->onCoins = [&] { coins.SetValue(500); };
    coins.ChangeValue(0);
    coins.ChangeValue(-30);
    EXPECT_EQ(coins.Value(), 470);
    EXPECT_THAT(reports->Take(),
                ElementsAre(ElementsAre(2, 70, 100, 0), ElementsAre(2, 70, 70, 0), ElementsAre(2, 470, 500, 0)));
}

TEST_F(EntityCounters, AreFoundByTheirId) {
    EXPECT_EQ(holder.GetCounter<StrengthComponent>(StrengthComponent::id), &strength);
    // The id exists, but the counter isn't of the type asked for, so the result is null, as it is
    // for an unknown id.
    EXPECT_EQ(holder.GetCounter<ICounter<int>>(StrengthComponent::id), nullptr);
    EXPECT_EQ(holder.GetFloatValue(StrengthComponent::id), 100);
    EXPECT_EQ(holder.TryGetValue<float>(CoinsComponent::id), std::nullopt);
    EXPECT_THROW(holder.GetIntValue(99), std::logic_error);

    ICounter<int>& stones = holder.GetOrAddIntCounter(5);
    stones.ChangeValue(3);
    EXPECT_EQ(&holder.GetOrAddIntCounter(5), &stones);
    EXPECT_EQ(holder.GetIntValue(5), 3);
    EXPECT_THROW(holder.GetOrAddFloatCounter(5), std::logic_error);
    EXPECT_THROW(holder.SetOrAddCounter(new DefaultFloatCounter(5, 1)), std::logic_error);
    // For an id in use the existing counter takes over the new value, so the reference stones
    // stays good and reads 8. AddCounter below leaves the existing counter alone.
    holder.SetOrAddCounter(new DefaultIntCounter(5, 8));
    EXPECT_EQ(stones.Value(), 8);
    holder.AddCounter(new DefaultIntCounter(5, 9));
    EXPECT_EQ(holder.GetIntValue(5), 8);
    holder.RemoveCounter(5);
    EXPECT_EQ(holder.GetCounter<ICounter<>>(5), nullptr);
}

TEST_F(EntityCounters, GetModifiersByCommand) {
    const auto half = Modifier(Multiply, Value, 0.5f);
    const AddCounterModifierCommand<float> add{StrengthComponent::id, owner, half, true};
    entity.Command(add);
    // The same modifier sent twice counts once here: the strength is 50, not 25.
    entity.Command(add);
    EXPECT_EQ(strength.Value(), 50);
    entity.Command(AddCounterModifierCommand<float>{CoinsComponent::id, owner, half});   // takes none
    // No counter has the id 99, and the command passes without an error.
    entity.Command(AddCounterModifierCommand<float>{99, owner, half});
    entity.Command(RemoveCounterModifierCommand<float>{StrengthComponent::id, owner, half});
    EXPECT_EQ(strength.Value(), 100);

    entity.Command(add);
    coins.SetValue(9);
    entity.Command(ResetCountersCommand{});
    EXPECT_EQ(strength.Value(), 100);
    EXPECT_EQ(coins.Value(), 9);
}

TEST_F(EntityCounters, OfAGroupGetModifiersTogether) {
    auto& armor = entity.AddComponent<ArmorComponent>();
    auto& ranks = entity.AddComponent<RanksComponent>();
    // These two were added after Init, so the holder has to be told of them before a command can
    // find them.
    ComponentReactByTypeLocal<ICounter<>>(armor);
    ComponentReactByTypeLocal<ICounter<>>(ranks);
    // The command goes to each counter whose SubId is 30. Armor rises from 100 to 105, while
    // strength isn't in the group.
    entity.Command(AddCounterModifierBySubIDCommand<float>{30, owner, Modifier(Add, Value, 5.0f)});
    EXPECT_EQ(armor.Value(), 105);
    EXPECT_EQ(ranks.Value(), 5) << "a whole number takes no modifiers of floats";
    EXPECT_EQ(strength.Value(), 100);

    RemoveComponentReactByTypeLocal<ICounter<>>(armor);
    EXPECT_EQ(holder.GetCounter<ArmorComponent>(armor.Id()), nullptr);
    ranks.SetupBaseValue(7);
    EXPECT_EQ(ranks.CalculatedMaxValue(), 7);
}

// A shot carries the strength of whoever has fired it, also after his end.
TEST_F(EntityCounters, OutliveTheirEntity) {
    Entity& shot = Entity::Get("Shot");
    auto& carried = shot.AddComponent<CountersHolderComponent>();
    shot.Init();
    // The holder of the shot shares the counter itself, so the later change to 70 is visible
    // through it.
    carried.SetOrAddCounter(holder.GetCounter<ICounter<float>>(StrengthComponent::id));
    strength.SetReactive(true);
    strength.SetValue(70);
    entity.Dispose();
    for (int frame = 0; frame < 3; ++frame) shot.World->EndFrame();
    // If the old component had been recycled by now, this new one could have taken its place with
    // a value of 100. The 70 below shows that the shot has kept its counter alive.
    Entity::Get("Goblin").AddComponent<StrengthComponent>();

    EXPECT_EQ(carried.GetFloatValue(StrengthComponent::id), 70);
    carried.GetOrAddFloatCounter(StrengthComponent::id).ChangeValue(-1);
    EXPECT_EQ(carried.GetFloatValue(StrengthComponent::id), 69);
}

TEST_F(EntityCounters, PlainOnesSurvivePacking) {
    holder.GetOrAddIntCounter(5).SetValue(3);
    holder.GetOrAddFloatCounter(6).SetValue(4);
    // What counters 5 and 6 hold now is what AfterSync brings back, whether one has since been
    // removed or made anew. Strength is a component and isn't packed, so its later value of 1
    // stays.
    holder.BeforeSync();
    strength.SetValue(1);
    holder.RemoveCounter(5);
    holder.RemoveCounter(6);
    holder.GetOrAddFloatCounter(6);
    holder.AfterSync();
    EXPECT_EQ(holder.GetIntValue(5), 3);
    EXPECT_EQ(holder.GetFloatValue(6), 4);
    EXPECT_EQ(strength.Value(), 1);
}

}   // namespace
