/*
 * Measures a running battle from inside the entity world. The recorder adds one listener entity;
 * whenever a living enemy joins, that listener hangs a HitListener on it, which adds up damage as
 * it lands, while the listener's own update samples time, distance and crowd. Both write to one
 * shared record. The first of the two deciding commands fixes the outcome and stops the sampling.
 */
#include "tests/game/play/bot/BattleRecord.h"

#include "Scripts/Commands/Combat.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Enemies/ContactInfoExtensions.h"
#include "Scripts/Components/Enemies/CrowdComponents.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "foundation/Clock.h"
#include "framework/core/EntityManager.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

#include <algorithm>

using namespace Commands;
using namespace Components;
using namespace VOSKFramework::Core;

namespace {

constexpr float crowdDepth = 6;   // enemies further ahead are still on their way

// The laser's sweep is dealt by the hero, the plasma's by its guns, and the saw's by the thrown discs.
bool IsUltimate(const Entity& dealer) {
    return dealer.ContainsMask<HeroTagComponent>() || dealer.ContainsMask<UltimateInProgressTagComponent>() ||
           dealer.ContainerID() == "DiscProjectile";
}

// Follows the Under links down and counts the bodies, the enemy itself included: one that stands
// on two living others gives 3, one without contact info gives 0. A dead body ends the walk, and
// longestWalk bounds it should the links form a ring.
int HeightInPile(const Entity& enemy) {
    int height = 0;
    for (const ContactInfoComponent* body = enemy.GetComponent<ContactInfoComponent>();
         body && height < ContactInfoExtensions::longestWalk; ++height)
        body = IsAliveAndNotDead(body->Under) ? ContactInfoExtensions::GetContactInfo(body->Under) : nullptr;
    return height;
}

using DamageTaken = AfterCommand<DamageCommand<float>>;

// Sits on an enemy. It shares the record, because enemies outlive the recorder.
class HitListener final : public SystemOf<HitListener, BaseSystem, IReactCommand<DamageTaken>> {
public:
    HitListener(std::shared_ptr<BattleRecord> record, float health) : record(std::move(record)), health(health) {}

    void CommandReact(const DamageTaken& hit) override {
        // Health is this listener's own count, taken when the enemy was added. With 10 left, a hit
        // of 25 counts as 10, and further hits count as 0.
        const float dealt = std::min(hit.Value.DamageValue, health);
        health -= dealt;
        record->damage += dealt;
        if (hit.Value.DamageDealer && IsUltimate(*hit.Value.DamageDealer)) record->ultimateDamage += dealt;
        if (Owner->ContainsMask<FortressTagComponent>() && Owner->ContainsMask<IsDeadTagComponent>())
            ++record->fortresses;
    }

private:
    const std::shared_ptr<BattleRecord> record;
    float health;
};

}   // namespace

std::vector<Entity*> EnemiesNear(const Entity& tower, float distance) {
    std::vector<Entity*> enemies = tower.World->GetEntitiesByComponent<EnemyTagComponent>();
    // Only the far side is bounded. With the tower at x 2 and a distance of 6, an enemy at 8 stays
    // and one at 8.5 goes, while those behind the tower stay however far back they are.
    std::erase_if(enemies, [&](const Entity* enemy) {
        return !IsAliveAndNotDead(enemy) || GetPosition(*enemy).x > GetPosition(tower).x + distance;
    });
    return enemies;
}

class BattleRecorder::Listener final
    : public SystemOf<Listener, BaseSystem, IUpdatable, IReactEntity, IReactGlobalCommand<PlayerDeadCommand>,
                      IReactGlobalCommand<LastFortressDeadCommand>> {
public:
    void EntityReact(Entity& entity, bool isAdded) override {
        if (isAdded && entity.IsAlive && entity.ContainsMask<EnemyTagComponent>())
            entity.AddVoskSystem(new HitListener(record, entity.GetComponent<HealthComponent>()->Value()));
    }
    void CommandGlobalReact(const PlayerDeadCommand&) override { isDecided = true; }
    void CommandGlobalReact(const LastFortressDeadCommand&) override {
        // exchange returns the old value, so a fortress that falls after the player has died does
        // not turn the loss into a win.
        if (!std::exchange(isDecided, true)) record->isWon = true;
    }
    void UpdateLocal() override {
        // From here on time, distance and crowd stand still, but the HitListeners still add
        // damage.
        if (isDecided) return;
        record->seconds += foundation::Clock::DeltaTime();
        record->distance = Owner->World->GetSingleComponent<PlayerDistanceComponent>()->Value();
        const auto crowd = EnemiesNear(*Owner->World->GetEntityBySingleComponent<TowerTagComponent>(), crowdDepth);
        record->largestCrowd = std::max(record->largestCrowd, static_cast<int>(crowd.size()));
        for (const Entity* const enemy : crowd)
            record->highestPile = std::max(record->highestPile, HeightInPile(*enemy));
    }

    const std::shared_ptr<BattleRecord> record = std::make_shared<BattleRecord>();
    bool isDecided = false;
};

BattleRecorder::BattleRecorder() : listener(new Listener) {
    Entity& entity = Entity::Get("BattleRecorder");
    entity.AddVoskSystem(listener);
    entity.Init();
}

BattleRecorder::~BattleRecorder() {
    // The listener may have been disposed of already, and then its owner must not be touched.
    if (!listener->IsDisposed) listener->Owner->VoskDestroy();
}

bool BattleRecorder::IsDecided() const { return listener->isDecided; }

const BattleRecord& BattleRecorder::Record() const { return *listener->record; }
