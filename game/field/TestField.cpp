/*
 * Sets up a tower and runs an endless battle around it. OnStart writes a fixed tower into the
 * saved state and forces its loading; OnFrame answers the lobby state by letting the tower take
 * input. A click on start calls Begin, which passes the input on to the weapon of the hero's block
 * and ends the waiting state. In BattleState, each frame then adds energy and may spawn a target.
 * The steps meet in the single components of the default World.
 */
#include "game/field/TestField.h"

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Movement.h"
#include "Scripts/Commands/Presentation.h"
#include "Scripts/Commands/Strategies.h"
#include "Scripts/Components/Economy/CostComponents.h"
#include "Scripts/Components/Economy/ResourceComponents.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/GameFlow/BattleComponents.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Input/InputComponents.h"
#include "Scripts/Components/Input/TouchComponents.h"
#include "Scripts/Components/Presentation/MainCameraComponent.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Tower/TowerStateComponent.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/scene/Layers.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Random.h"
#include "framework/core/EntityManager.h"
#include "framework/core/Filter.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "game/field/TargetSystem.h"

#include <algorithm>
#include <string>

namespace Components {

using foundation::HashOfName;
using foundation::Random;

namespace {

constexpr float fullEnergy = 100;

struct SavedBlock {
    int level;
    const char* weapon;
    int weaponLevel;
};
// Listed in the order of their keys in BlocksData. A null weapon gives the block an empty
// WeaponData.
constexpr SavedBlock savedBlocks[] = {
    {4, "Saw", 1}, {2, "LaserGun", 1}, {4, "PlasmaGun", 1}, {2, nullptr, 0}, {2, "LaserGun", 1}};

struct Line {
    const char* name;
    int order;   // in which what stands there is drawn
};
constexpr Line lines[] = {{"RoadLine1", -100}, {"RoadLine2", 100}, {"RoadLine3", 200}};

World& Default() { return EntityManager::Default(); }

// The line is taken by value because the coroutine may resume after the caller's string is gone.
// The container stays a reference, so it must outlive the wait for the pool.
foundation::Task<> SpawnTarget(const EntityContainer& container, std::string line, int order, glm::vec3 place,
                               float reach) {
    Runhost::Actor* const target = co_await GetActorFromPool(container, nullptr, place);
    target->Object().SetLayer(Layers::Index(line));
    target->Entity()->AddVoskSystem(new TestTargets::TargetSystem(reach, order));
    target->Init();
}

}   // namespace

FieldTable TestField::AbilityButton::Fields() {
    return foundation::TableOf<&AbilityButton::Button, &AbilityButton::Picture, &AbilityButton::Ability,
                               &AbilityButton::Price>();
}

FieldTable TestField::Fields() {
    return foundation::TableOf<&TestField::lobby, &TestField::battle, &TestField::start, &TestField::energyFill,
                               &TestField::energyText, &TestField::abilities, &TestField::walkers, &TestField::flyers,
                               &TestField::targetCount>();
}

void TestField::OnStart() {
    auto& saved = *Default().GetSingleComponent<TowerStateComponent>();
    // The size is read before the entry is added, so an empty BlocksData gets the keys 0 to 4. A
    // block of level 4 gets 40 as its third value.
    for (const auto& [level, weapon, weaponLevel] : savedBlocks)
        saved.BlocksData[static_cast<int>(saved.BlocksData.size())] = {
            HashOfName("TowerBlock"), level, 10 * level,
            weapon ? WeaponData{HashOfName(weapon), weaponLevel, 0} : WeaponData{}};
    // Comes after the blocks are filled in, so that they are there when the state is entered.
    Default().Command(ForceGameStateTransitionGlobalCommand{Identifiers::LoadTowerState});

    started = start->clicked.Subscribe([this] { Begin(); });
    for (AbilityButton& button : abilities)
        button.clicked = button.Button->clicked.Subscribe([id = HashOfName(button.Ability->Name())] {
            if (Entity* const hero = Default().GetEntityBySingleComponent<HeroTagComponent>())
                hero->Command(ExecuteAbilityByIDCommand{.AbilityIndex = id, .Enable = true});
        });
}

void TestField::OnFrame() {
    const auto& state = *Default().GetSingleComponent<GameStateComponent>();
    if (state.IsNeededState(Identifiers::LoadLobbyState)) {
        Default().Command(EndGameStateCommand{Identifiers::LoadLobbyState});
        // The tower must exist by now. GetOrAdd allows for this state being seen in more than one
        // frame.
        Default().GetEntityBySingleComponent<TowerTagComponent>()->GetOrAddComponent<InputListenerTagComponent>();
    }
    // Outside the battle neither energy nor the spawn countdown moves.
    if (!state.IsNeededState(Identifiers::BattleState)) return;
    ShowEnergy();
    SpawnTargets();
}

void TestField::Begin() {
    World& world = Default();
    world.Command(EndGameStateCommand{Identifiers::WaitForStartBattleState});
    world.Command(BattleHasBegunCommand{});
    lobby->SetActive(false);
    battle->SetActive(true);

    Entity& game = *world.GetEntityBySingleComponent<GameStateComponent>();
    game.AddComponent<BattleInProgressGlobalTagComponent>();
    game.AddComponent<TouchBoundsComponent>().TouchBounds = {{-5.4f, -5}, {5.4f, 8}};

    Entity& tower = *world.GetEntityBySingleComponent<TowerTagComponent>();
    // Undoes what OnFrame gave the tower in the lobby; below, the weapon of the hero's block
    // becomes the listener instead.
    tower.RemoveComponent<InputListenerTagComponent>();
    tower.Command(SetMoveCommand{true});
    world.GetEntityBySingleComponent<MainCameraComponent>()->Command(SetFollowTargetCommand{&tower});
    for (const AliveEntity& block : tower.GetComponent<TowerBlocksHolderComponent>()->Blocks)
        if (Entity* const weapon = block.Entity->GetComponent<CurrentWeaponComponent>()->Weapon.Get()) {
            weapon->Command(ForceStartAICommand{});
            if (block.Entity->ContainsMask<HeroTagComponent>()) weapon->AddComponent<InputListenerTagComponent>();
        }
}

// Adds whole points to the component and carries the fraction over in energy. At 0.016 s a frame
// brings 0.064, so from zero the 16th frame reaches 1.024: one point is added and 0.024 stays. The
// initial 60 goes over in the first frame of the battle the same way.
void TestField::ShowEnergy() {
    constexpr float energyPerSecond = 4;
    auto& held = *Default().GetSingleComponent<PlayerEnergyComponent>();
    energy += energyPerSecond * foundation::Clock::DeltaTime();
    const int whole = static_cast<int>(energy);
    energy -= static_cast<float>(whole);
    // What exceeds the full 100 is lost, not kept for later.
    held.SetValue(std::min(held.Value() + whole, static_cast<int>(fullEnergy)));

    energyFill->fillAmount = static_cast<float>(held.Value()) / fullEnergy;
    energyText->SetText(std::to_string(held.Value()));
    for (const AbilityButton& button : abilities) {
        const auto* const cost = button.Ability->GetComponent<EnergyCostComponent>();
        // An ability without a cost component is never too dear, and one that costs exactly what
        // is held can be paid for.
        const bool isTooDear = cost && cost->Value() > held.Value();
        button.Picture->colour = isTooDear ? Colour{0.58f, 0.55f, 0.62f, 1} : Colour{};
        if (button.Price) button.Price->colour = isTooDear ? Colour{1, 0.7f, 0.75f, 1} : Colour{};
    }
}

void TestField::SpawnTargets() {
    untilNext -= foundation::Clock::DeltaTime();
    // The countdown goes on while the field is full, so a place that becomes free after it has run
    // out is filled in the next frame. This test also keeps a targetCount of 0 away from the
    // division below.
    if (untilNext > 0 || Default().GetFilter<EnemyTagComponent>().Count() >= targetCount) return;
    // The more targets are allowed, the faster they come: with 22, every 0.14 to 0.45 seconds.
    untilNext = Random::Range(3.0f, 10.0f) / static_cast<float>(targetCount);

    const auto& field = *Default().GetSingleComponent<FieldInfoComponent>();
    // Measured from the camera, so that targets keep appearing ahead of it as it follows the
    // tower.
    const float right = Default().GetSingleComponent<MainCameraComponent>()->Camera->GetTransform().Position().x + 6.4f;
    // The list must have at least one entry; walkers and flyers both need one.
    const auto oneOf = [](const auto& list) -> const EntityContainer& {
        return *list[static_cast<std::size_t>(Random::Range(0, static_cast<int>(list.size())))];
    };
    // One in four flies. It takes a random height instead of a line's ground, stops further from
    // the tower, and its order of 150 lies between the second and the third road line.
    if (Random::Range(0, 4) == 0)
        return SpawnTarget(oneOf(flyers), "Air", 150, {right, Random::Range(1.5f, 5.5f), 0}, Random::Range(3.5f, 6.5f))
            .Forget();
    const Line& line = lines[Random::Range(0, 3)];
    SpawnTarget(oneOf(walkers), line.name, line.order, {right, field.GetGroundY(HashOfName(line.name)), 0},
                Random::Range(2.4f, 4.6f))
        .Forget();
}

}   // namespace Components
