/*
 * Stages battles in which the test places the enemies. Begin has to come first: it starts the
 * game, removes the system that spawns enemies and enters a battle, and BeginNext moves on to a
 * fresh one. Spawn then puts enemies at distances measured from BarrierEdge and Ground.
 */
#include "tests/game/StagedBattle.h"

#include "Scripts/Commands/Enemies.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Enemies/ContactInfoExtensions.h"
#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/Enemies/SpawnComponents.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "game/systems/Enemies/Spawning/SpawnEnemiesSystem.h"

using namespace Components;

namespace {

// Spawn and Ground index this with their line unchecked, so a line is 0, 1 or 2.
constexpr std::int32_t roadLines[] = {Identifiers::RoadLine1, Identifiers::RoadLine2, Identifiers::RoadLine3};

}   // namespace

void StagedBattle::Begin(const Progress& progress) {
    Start(progress);
    // Start returns before the battle, so the system is gone before the battle state is entered.
    Single<GameStateComponent>().Owner->RemoveVoskSystem<Systems::SpawnEnemiesSystem>();
    BeginNext();
}

void StagedBattle::BeginNext() {
    // GoTo returns at once if the state is already current, so a running battle is lost first to
    // get a new one.
    if (State() == Identifiers::BattleState) GoTo(Identifiers::LoseState);
    GoTo(Identifiers::BattleState);
    for (const AliveEntity& block : Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks)
        block.Entity->GetComponent<HealthComponent>()->SetupBaseValue(1e9f);
}

// Reaches only the weapons that the blocks hold now; a block without one is skipped.
void StagedBattle::Disarm() {
    for (const AliveEntity& block : Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks)
        if (Entity* const weapon = block.Entity->GetComponent<CurrentWeaponComponent>()->Weapon.Get()) weapon->Pause();
}

StagedBattle::Entity& StagedBattle::Spawn(const std::string& container, glm::vec2 fromBarrier, int line, float health) {
    // Draws random points until one lies on the wanted line, as its sorting order and layer are
    // needed below. The field must have a spawn point on that line, or the loop does not end.
    SpawnPointData point;
    while (point.RoadLineId != roadLines[line]) point = Single<FieldInfoComponent>().GetRandomGroundSpawnPoint();

    const glm::vec3 position{BarrierEdge() + fromBarrier.x, Ground(line) + fromBarrier.y, 0};
    const auto& kind = engine::Assets::Current().Load<EntityContainer>(container);
    Entity& enemy = Runhost::MakeActor(kind, nullptr, position).Entity()->Init();
    enemy.Command(Commands::SetSortingCommand{point.SortingOrder});
    enemy.Command(Commands::SetPhysicsLayerCommand{point.Layer});
    enemy.GetOrAddComponent<RoadLineComponent>().LineId = point.RoadLineId;
    // Comes after Init, so the test's health replaces what the container brought.
    enemy.GetComponent<HealthComponent>()->SetupBaseValue(health);
    return enemy;
}

float StagedBattle::BarrierEdge() const { return ContactInfoExtensions::TryGetBodyBounds(&Tower())->max.x; }

float StagedBattle::Ground(int line) const { return Single<FieldInfoComponent>().GetGroundY(roadLines[line]); }
