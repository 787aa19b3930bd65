// The battle that the benchmarks measure: six armed blocks and the hero fire into a crowd that is topped up as its
// members die.
#pragma once

#include "Scripts/Commands/Combat.h"
#include "Scripts/Components/Enemies/CrowdComponents.h"
#include "foundation/Random.h"
#include "framework/core/components/SharedComponents.h"
#include "tests/game/StagedBattle.h"

class FullBattle : public StagedBattle {
public:
    static constexpr glm::ivec2 pictureSize{585, 1040};

    static Progress ArmedTower() {
        return {.blocks = {{.weapon = "Saw"},
                           {.weapon = "PlasmaGun"},
                           {.weapon = "PlasmaGun"},
                           {.weapon = "LaserGun"},
                           {.weapon = "LaserGun"},
                           {.weapon = "LaserGun"}}};
    }

    explicit FullBattle(int fullSize, bool hasWindow = false)
        : StagedBattle({.size = pictureSize, .hasWindow = hasWindow}), fullSize(fullSize) {
        using VOSKFramework::Core::Filter;
        Begin(ArmedTower());
        crowd = &World().GetFilter(Filter::Get<Components::ContactInfoComponent>(),
                                   Filter::Get<Components::IsDeadTagComponent>());
    }

    int CrowdSize() const { return crowd->Count(); }

    void Gather() {
        while (CrowdSize() < fullSize) RunFrame();
    }

    // The fortress falls within two seconds.
    void BesiegeAFortress() { fortress = &Spawn("GreeceFortress1", {7, 0}, 1, fortressHealth); }

    void RunFrame() {
        if (++frame % 4 == 0 && CrowdSize() < fullSize) {
            const bool isFat = foundation::Random::Range(0, 8) == 0;
            Spawn(isFat ? "MinotaurContainer" : "SatyrContainer", {7, 0}, frame % 3, isFat ? 720 : 180);
        }
        if (fortress.IsAlive() && frame % 10 == 0)
            fortress.Entity->Command(Commands::DamageCommand<float>{.DamageValue = fortressHealth / 10});
        RunFrames(1);
    }

private:
    static constexpr float fortressHealth = 1000;   // its blast deals as much, which no member of the crowd survives

    const int fullSize;
    int frame = 0;
    VOSKFramework::Core::EntitiesFilter* crowd = nullptr;
    VOSKFramework::Core::AliveEntity fortress;
};
