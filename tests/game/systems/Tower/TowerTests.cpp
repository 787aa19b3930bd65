// The tower on its field, with the game's own data.
#include "Scripts/Commands/Combat.h"
#include "Scripts/Commands/Movement.h"
#include "Scripts/Commands/Presentation.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Commands/Tower.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/GameFlow/BattleComponents.h"
#include "Scripts/Components/Input/InputComponents.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "Scripts/Components/Presentation/Views/Motion/ParallaxBackgroundMonoComponent.h"
#include "Scripts/Components/Tower/DraggingComponents.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "framework/core/counters/CounterCommands.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/systems/ActorSystems.h"
#include "framework/engine-binding/systems/SpawnViewSystem.h"
#include "game/systems/Tower/TowerBuilding.h"
#include "tests/game/systems/FieldTest.h"
#include "tests/game/systems/GameTest.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Commands;
using namespace Components;
using Identifiers::BattleState, Identifiers::Common, Identifiers::LoadTowerState, Identifiers::SellCost,
    Identifiers::WaitForStartBattleState;
using testing::ElementsAre;

namespace {

// Loads a tower from saved data and moves it through the game's states. Tests begin with Load; the
// helpers below it read the live column at the time of the call, so a place number means another
// block once one has died, been sold or been swapped.
class TowerTest : public FieldTest {
protected:
    // The saved blocks must be in place before LoadTowerState is entered, because that state
    // builds the column from them. The tower is left in the lobby state, where blocks can be
    // bought but do not die.
    void Load(std::map<int, BlockData> blocks) {
        Single<TowerStateComponent>().BlocksData = std::move(blocks);
        Enter(LoadTowerState);
        SetState(WaitForStartBattleState);
    }
    void SetState(std::int32_t state) { Single<GameStateComponent>().SetState(state); }
    // A battle takes three things here: the state, the tag on the game state's entity and the
    // order to move. Taking the tag away later is enough to stop the tower, whatever its speed.
    void BeginBattle() {
        SetState(BattleState);
        World()
            .GetEntityBySingleComponent<GameStateComponent>()
            ->GetOrAddComponent<BattleInProgressGlobalTagComponent>();
        Tower().Command(SetMoveCommand{true});
    }

    // This is the live list, not a copy, so a test can clear it or swap its entries directly.
    std::vector<AliveEntity>& Blocks() { return Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks; }
    // The reference belongs to the entity and not to the place: a test that keeps it still holds
    // the same block after the column is reordered.
    Entity& At(std::size_t place) { return *Blocks()[place].Get(); }
    // From the bottom up: levels, and 0 for the hero.
    std::vector<int> Levels() {
        std::vector<int> levels;
        for (const AliveEntity& block : Blocks())
            levels.push_back(block.Entity->ContainsMask<HeroTagComponent>()
                                 ? 0
                                 : block.Entity->GetComponent<LevelComponent>()->Value());
        return levels;
    }
    // Measured from the tower's own position, so the result does not depend on where the tower
    // stands on the road.
    float Height(std::size_t place) { return GetPosition(At(place)).y - GetPosition(Tower()).y; }

    // Input takes screen points while the tests think in field points, so the conversion goes
    // through the camera as it stands at the moment of the call.
    glm::vec2 OnScreen(glm::vec2 point) { return Single<MainCameraComponent>().Camera->WorldToScreen({point, 0}); }
    // Touch, Pull and LetGo use the same pointer, 1, and run one frame each, so the game has
    // handled the event before the test looks at the result.
    void Touch(glm::vec2 point) {
        engine::Input::Current().Down(1, OnScreen(point));
        engine.RunFrames(1);
    }
    void Pull(glm::vec2 point) {
        engine::Input::Current().Move(1, OnScreen(point));
        engine.RunFrames(1);
    }
    void LetGo(glm::vec2 point) {
        engine::Input::Current().Up(1, OnScreen(point));
        engine.RunFrames(1);
    }
};

TEST_F(TowerTest, IsRebuiltFromItsSavedState) {
    // The saved places have gaps, and the entry at 4 names a container that yields no block. The
    // column closes up to levels 3 and 1, with the hero on top although no entry stands for him.
    Load({{0, Block(3, "LaserGun", 2)}, {2, Block(1)}, {4, {.BlockContainerId = 77}}});
    EXPECT_THAT(Levels(), ElementsAre(3, 1, 0));
    EXPECT_NEAR(GetPosition(Tower()).x, -1.82f, 0.02f);
    EXPECT_NEAR(GetPosition(Tower()).y, -2.52f, 0.01f);
    // The first block sits 1.38 above the tower and each further place adds 1.1: 1.38, 2.48, 3.58.
    EXPECT_NEAR(Height(0), 1.38f, 1e-4);
    EXPECT_NEAR(Height(1), 2.48f, 1e-4);
    EXPECT_NEAR(Height(2), 3.58f, 1e-4);
    EXPECT_EQ(At(0).GetComponent<HealthComponent>()->Value(), 320);
    EXPECT_EQ(AsActor(At(0))->TryGetComponent<engine::SpriteRenderer>(true)->GetSprite()->Name(), "block-sheet");

    const Entity& weapon = *At(0).GetComponent<CurrentWeaponComponent>()->Weapon.Get();
    EXPECT_EQ(weapon.GetComponent<WeaponOwnerComponent>()->WeaponOwner.Get(), &At(0));
    // The view's name ends in the weapon's level, here 2.
    EXPECT_NE(AsActor(weapon)->Object().FindChild("LaserGunView2"), nullptr);

    auto& saved = Single<TowerStateComponent>();
    // BeforeSync writes the live column back into BlocksData. The hero is left out, so three
    // figures give two entries, and the block that was saved at place 2 now has key 1.
    saved.BeforeSync();
    ASSERT_EQ(saved.BlocksData.size(), 2u);
    EXPECT_EQ(saved.BlocksData[0].SellCost, 30);
    EXPECT_EQ(saved.BlocksData[0].WeaponData.WeaponId, foundation::HashOfName("LaserGun"));
    EXPECT_EQ(saved.BlocksData[0].WeaponData.Level, 2);
    // A block without a weapon is saved with the weapon id 0.
    EXPECT_EQ(saved.BlocksData[1].WeaponData.WeaponId, 0);
    SetState(BattleState);
    // During a battle BeforeSync leaves the saved blocks as they were, so even an emptied column
    // does not overwrite them.
    Blocks().clear();
    saved.BeforeSync();
    EXPECT_EQ(saved.BlocksData.size(), 2u) << "a battle may be lost";
}

TEST_F(TowerTest, AWeaponThatEvolvesChangesItsView) {
    Load({{0, Block(1, "Saw")}});
    Entity& weapon = *At(0).GetComponent<CurrentWeaponComponent>()->Weapon.Get();
    // Looks the child up afresh on each call, since the old view is destroyed and a new one made
    // under the same weapon.
    const auto view = [&](const char* name) { return AsActor(weapon)->Object().FindChild(name); };
    weapon.GetComponent<LevelComponent>()->SetValue(2);
    weapon.Command(RespawnViewCommand{});
    // The command takes the old view and the ready tag away at once; the new view comes some
    // frames later, so code that needs a view has to check the tag.
    EXPECT_FALSE(view("SawView1"));
    EXPECT_FALSE(weapon.ContainsMask<ViewReadyTagComponent>());
    engine.RunFrames(2);
    ASSERT_TRUE(view("SawView2"));
    EXPECT_TRUE(weapon.ContainsMask<ViewReadyTagComponent>());
}

TEST_F(TowerTest, ABoughtBlockComesUnderTheHeroWhileThereIsRoom) {
    Load({});
    // Six blocks fit under the hero, so the seventh command adds none and gives its 25 gold back.
    for (int i = 0; i < 7; ++i) World().Command(AddBlockToTowerCommand{25});
    EXPECT_THAT(Levels(), ElementsAre(1, 1, 1, 1, 1, 1, 0));
    EXPECT_NEAR(Height(6), 1.38f + 6 * 1.1f, 1e-3);
    // The price paid in the command becomes the block's sell cost.
    EXPECT_EQ(At(0).GetComponent<CountersHolderComponent>()->GetIntValue(SellCost), 25);
    EXPECT_EQ(Single<PlayerGoldComponent>().Value(), 25) << "the last one was paid for, but had no room";
}

TEST_F(TowerTest, ADeadBlockLeavesTheColumnAtOnceAndTheWorldSoonAfter) {
    Load({{0, Block(1)}, {1, Block(2, "Saw")}, {2, Block(3)}});
    // Both handles are taken before the blow: once the block has left the column, At(1) is the
    // block that stood above it.
    const AliveEntity dead = &At(1), weapon = dead.Entity->GetComponent<CurrentWeaponComponent>()->Weapon;
    dead.Entity->Command(DamageCommand<float>{nullptr, Common, 1000});
    engine.RunFrames(1);
    EXPECT_THAT(Levels(), ElementsAre(1, 2, 3, 0)) << "nobody dies in the lobby";
    // The damage is not dealt a second time. The block lost its health in the lobby, and the start
    // of the battle is what lets it die.
    BeginBattle();
    engine.RunFrames(1);
    EXPECT_THAT(Levels(), ElementsAre(1, 3, 0));
    EXPECT_NEAR(Height(1), 2.48f, 1e-3);
    // Leaving the column and leaving the world are separate steps: the block above has already
    // come down to 2.48 while the dead entity still lives for a few frames. Its weapon goes with
    // it.
    EXPECT_TRUE(dead.IsAlive());
    engine.RunFrames(4);
    EXPECT_FALSE(dead.IsAlive());
    EXPECT_FALSE(weapon.IsAlive());
}

TEST_F(TowerTest, ADeadBlockThatIsRevivedStays) {
    Load({{0, Block(1)}});
    BeginBattle();
    const AliveEntity block = &At(0);
    block.Entity->Command(DamageCommand<float>{nullptr, Common, 1000});
    engine.RunFrames(1);
    // The tag is removed within the delay before destruction. The same five frames that destroy
    // the block in the test above must now leave it alive.
    block.Entity->RemoveComponent<IsDeadTagComponent>();
    engine.RunFrames(4);
    EXPECT_TRUE(block.IsAlive());
}

TEST_F(TowerTest, TheTowerRollsWhileThereIsRoad) {
    Load({});
    const float start = GetPosition(Tower()).x;
    auto& distance = Single<PlayerDistanceComponent>();
    engine.RunFrames(10);
    EXPECT_EQ(GetPosition(Tower()).x, start);
    BeginBattle();
    // The tower covers about one unit in these frames, and the distance counter must grow by the
    // same amount.
    engine.RunFrames(61);
    EXPECT_NEAR(GetPosition(Tower()).x, start + 1, 0.05f);
    EXPECT_NEAR(distance.Value(), 1, 0.05f);

    auto& speed = *Tower().GetComponent<MoveSpeedComponent>();
    speed.SetValue(-0.1f);   // pushed back
    // Two frames let the new speed take effect before the resting place is noted. A negative speed
    // must hold the tower still, not roll it backwards.
    engine.RunFrames(2);
    const float halt = GetPosition(Tower()).x;
    engine.RunFrames(30);
    EXPECT_EQ(GetPosition(Tower()).x, halt);
    speed.SetValue(1);
    engine.RunFrames(30);
    EXPECT_GT(GetPosition(Tower()).x, halt + 0.4f);

    // The speed is still 1 here, so it is the missing tag alone that halts the tower.
    World().GetEntityBySingleComponent<GameStateComponent>()->RemoveComponent<BattleInProgressGlobalTagComponent>();
    engine.RunFrames(2);
    const float end = GetPosition(Tower()).x;
    engine.RunFrames(30);
    EXPECT_EQ(GetPosition(Tower()).x, end) << "the road is covered";
}

TEST_F(TowerTest, ABlocksLevelGivesItsBaseHealth) {
    Load({{0, Block(3)}});
    World().Command(AddBlockToTowerCommand{25});
    // Place 0 was loaded at level 3 and place 1 was bought, so both ways of making a block are
    // covered.
    for (const std::size_t place : {0, 1}) {
        const auto& health = *At(place).GetComponent<HealthComponent>();
        EXPECT_GT(health.Value(), 10) << "the container's default";
        // The base value has to match as well, or the block would start with a health that differs
        // from its own base.
        EXPECT_EQ(health.GetBaseValue(), health.Value());
    }
}

// Reads the block's level while the block's systems are initialised.
class LevelWitness final : public engine::BehaviourOf<LevelWitness>, public IComponentsProvider {
public:
    // GetOrAddComponent creates a level if there is none yet, so a level that is set too late
    // shows up as a wrong number in the test and not as a null pointer.
    void Inject(Entity& block) override { level = block.GetOrAddComponent<LevelComponent>().Value(); }
    int level = 0;
};

using BlockBuildingTest = GameTest;

TEST_F(BlockBuildingTest, ABlockHasItsLevelBeforeItsSystemsBegin) {
    // The prefab carries the witness and the container the system that calls its Inject, so the
    // level is read while CreateBlock is still at work.
    Write("prefabs/Box", R"({"behaviours": [{"type": "Actor"}, {"type": "LevelWitness"}]})");
    Write("containers/Box", R"({"systems": ["InjectComponentsFromActorSystem"],
        "components": [{"type": "ViewReferenceComponent", "values": {"ViewReference": "Box"}}]})");
    Begin();
    const Entity& block = *Systems::CreateBlock(SpawnActor("Box"), Load<ActorContainer>("Box"), 3);
    EXPECT_EQ(AsActor(block)->TryGetComponent<LevelWitness>()->level, 3);
}

TEST_F(TowerTest, TheGroundGoesOnAsFarAsTheRoad) {
    ParallaxBackgroundMonoComponent* background = nullptr;
    for (const auto& object : engine::Scene::Current().Objects())
        if (!background) background = object->GetBelow<ParallaxBackgroundMonoComponent>();
    ASSERT_TRUE(background);
    // Many small steps, as in play: the ground has to be carried along again and again, and after
    // 5000 units its centre may lag or lead by 6 at most.
    for (int step = 0; step < 5000; ++step) background->Move(1);
    const engine::Bounds ground = background->Object().GetBelow<engine::Collider>()->WorldBounds();
    EXPECT_NEAR(ground.Centre().x, 5000, 6);
    // The top of the ground is the height at which the tower stands in the first test.
    EXPECT_NEAR(ground.max.y, -2.52f, 0.01f);
}

// ---- dragging --------------------------------------------------------------------------------------

class DragTest : public TowerTest {
protected:
    // The column is 1, 2, 3 and the hero, at places 0 to 3. The tower gets the input tag here, and
    // one frame runs before the first touch.
    DragTest() {
        Load({{0, Block(1)}, {1, Block(2, "PlasmaGun")}, {2, Block(3)}});
        Tower().AddComponent<InputListenerTagComponent>();
        engine.RunFrames(1);
    }
    // Half a unit above the block's foot, within its height of 1.1. The point is a copy and stays
    // where it is when the block moves.
    glm::vec2 Middle(std::size_t place) { return glm::vec2(GetPosition(At(place))) + glm::vec2(0, 0.5f); }
    // The part of a block that follows the finger, while the block itself keeps to its place in
    // the column.
    engine::SceneObject& Hand(const Entity& block) { return *AsActor(block)->Object().FindChild("Hand"); }
};

TEST_F(DragTest, ABlockGoesUpTheColumnStepByStep) {
    const Entity& block = At(0);
    // The points are taken before the drag, because the blocks change places under the finger.
    const glm::vec2 first = Middle(0), second = Middle(1), third = Middle(2);
    Touch(first);
    EXPECT_TRUE(Hand(block).FindChild("Selection")->IsActive());
    // One unit to the side still swaps the blocks: the height of the finger decides the place, and
    // the hand follows it sideways.
    Pull(second + glm::vec2(1, 0));
    EXPECT_THAT(Levels(), ElementsAre(2, 1, 3, 0));
    EXPECT_NEAR(Hand(block).GetTransform().Position().x, second.x + 1, 0.01f);
    Pull(third);
    EXPECT_THAT(Levels(), ElementsAre(2, 3, 1, 0));
    LetGo(third);
    EXPECT_THAT(Levels(), ElementsAre(2, 3, 1, 0));
    EXPECT_FALSE(Hand(block).FindChild("Selection")->IsActive());
    EXPECT_NEAR(Hand(block).GetTransform().Position().x, GetPosition(block).x, 0.06f);
    Touch(Middle(3));   // the hero
    Pull(first);
    EXPECT_THAT(Levels(), ElementsAre(2, 3, 1, 0));
}

TEST_F(DragTest, ABlockThatIsDroppedOnTheSellAreaIsSold) {
    Single<PlayerTagComponent>().Owner->AddComponent<SellAreaInfoComponent>().SellBounds = {{3, -8}, {5, -6}};
    const AliveEntity block = &At(1), weapon = block.Entity->GetComponent<CurrentWeaponComponent>()->Weapon;
    const engine::SceneObject& markedPlace = *AsActor(At(1))->Object().FindChild("Outline");
    const float place = GetPosition(At(1)).y, placeAbove = GetPosition(At(2)).y;
    Touch(Middle(1));
    // Out, in and out again. Over the area the outline goes off and the block above sinks into the
    // free place; outside it both changes are undone.
    for (const bool isOverArea : {false, true, false}) {
        Pull({isOverArea ? 4 : 2, -7});
        EXPECT_EQ(markedPlace.IsActive(), !isOverArea);
        EXPECT_EQ(GetPosition(At(2)).y, isOverArea ? place : placeAbove);
    }
    // The last pull ended outside the area, so it is the point of release that decides the sale.
    LetGo({4, -7});
    EXPECT_THAT(Levels(), ElementsAre(1, 3, 0));
    EXPECT_EQ(Single<PlayerGoldComponent>().Value(), 20);
    EXPECT_FALSE(block.IsAlive());
    EXPECT_FALSE(weapon.IsAlive());
}

TEST_F(DragTest, ASoldBlockCannotBeSoldAgainInTheSameFrame) {
    Single<PlayerTagComponent>().Owner->AddComponent<SellAreaInfoComponent>().SellBounds = {{3, -8}, {5, -6}};
    const glm::vec2 block = Middle(2), bin{4, -7};
    // No frame runs between the two sales, so all four events are handled in the same one. The
    // block must leave once and pay its 30 gold once.
    for (int sale = 0; sale < 2; ++sale) {
        engine::Input::Current().Down(1, OnScreen(block));
        engine::Input::Current().Up(1, OnScreen(bin));
    }
    engine.RunFrames(1);
    EXPECT_THAT(Levels(), ElementsAre(1, 2, 0));
    EXPECT_EQ(Single<PlayerGoldComponent>().Value(), 30);
}

TEST_F(DragTest, TheStartOfABattleEndsTheDrag) {
    const Entity& block = At(0);
    const glm::vec2 away = Middle(0) + glm::vec2(3, 0);
    Touch(Middle(0));
    Pull(away);
    World().Command(BattleHasBegunCommand{});
    // The finger is still down and moves on after the battle has begun, yet the hand must stay
    // with its block.
    Pull(away);
    EXPECT_NEAR(Hand(block).GetTransform().Position().x, GetPosition(block).x, 0.06f);
}

TEST_F(DragTest, ABlockSwapsWithTheTallerHeroOnlyOnce) {
    const float x = Middle(2).x, heroBottom = GetPosition(At(3)).y;
    const auto expectAt = [&](float aboveHeroBottom, const std::vector<int>& levels) {
        Pull({x, heroBottom + aboveHeroBottom});
        // The finger rests for three more frames, which would show a pair that swaps back and
        // forth under it.
        for (int frame = 0; frame < 3; ++frame) {
            EXPECT_EQ(Levels(), levels) << "at " << aboveHeroBottom << " in frame " << frame;
            engine.RunFrames(1);
        }
    };
    Touch(Middle(2));
    expectAt(0.5f, {1, 2, 3, 0});   // the hero would cover this height in either order
    // A swap lowers the hero by 1.1, so the 0.5 above would lie 1.6 above his new foot, still on
    // him. From 1.5 it is 2.6, beyond his head, and the block passes him.
    expectAt(1.5f, {1, 2, 0, 3});
    // Back at 0.5 the order stays: the way down needs a point below the hero's old foot, which the
    // next line gives.
    expectAt(0.5f, {1, 2, 0, 3});
    expectAt(-0.5f, {1, 2, 3, 0});
}

TEST_F(DragTest, AFallingFigureNeverClimbsAboveWhereItStood) {
    const engine::Transform& figure = AsActor(At(3))->Object().FindChild("Body")->GetTransform();
    const float top = figure.Position().y;
    for (int swap = 0; swap < 20; ++swap) {
        // The order is changed in the list itself, so the redraw command is needed to send the
        // figures to their new places. With one frame between swaps, a fall is cut short by the
        // next swap.
        std::swap(Blocks()[2], Blocks()[3]);
        World().Command(RedrawTowerBlockCommand{});
        engine.RunFrames(1);
        ASSERT_LE(figure.Position().y, top + 0.001f);
    }
    // Twenty swaps are an even number, so the hero ends where he began.
    EXPECT_NEAR(figure.Position().y, top, 0.001f);
}

TEST_F(DragTest, LosingTheFocusOverTheSellAreaPutsTheBlockBack) {
    Single<PlayerTagComponent>().Owner->AddComponent<SellAreaInfoComponent>().SellBounds = {{3, -8}, {5, -6}};
    Touch(Middle(1));
    Pull({4, -7});
    // Losing the focus ends the drag without a sale, even though the finger was last over the
    // area.
    engine.SetFocus(false);
    engine.RunFrames(1);
    ASSERT_THAT(Levels(), ElementsAre(1, 2, 3, 0));
    EXPECT_FALSE(Hand(At(1)).FindChild("Selection")->IsActive());

    engine.SetFocus(true);
    Touch(Middle(1));
    LetGo({4, -7});
    EXPECT_THAT(Levels(), ElementsAre(1, 3, 0)) << "the next drag sells as usual";
}

TEST_F(DragTest, NoDragStartsThroughAWindow) {
    engine::SceneObject& canvas = engine::Scene::Current().Create("Canvas");
    canvas.Add<engine::Canvas>();
    engine::SceneObject& window = engine::Scene::Current().Create("Window");
    window.SetParent(&canvas, engine::Keep::LocalPlacement);
    // The image covers the screen, so it takes the touch that would otherwise reach the block.
    window.Add<engine::Image>().SetSizeDelta({1080, 1920});
    Touch(Middle(0));
    Pull(Middle(1));
    EXPECT_THAT(Levels(), ElementsAre(1, 2, 3, 0));
}

}   // namespace
