// The real game's lobby, with a listener that records what the shop sends and lets a test answer advertisements.
#pragma once

#include "Scripts/Commands/Economy.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "tests/game/RunningGame.h"
#include "tests/game/TestBalance.h"

#include <gmock/gmock.h>

using namespace Commands;
using namespace Components;
using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace engine;

// Added as a system to an ordinary entity, it receives these global commands the way any other
// system would. Its handlers do nothing but record, so a test acts first and then reads the
// vectors and counters.
class ShopListener final
    : public SystemOf<ShopListener, BaseSystem, IReactGlobalCommand<ShowRewardedAdCommand>,
                      IReactGlobalCommand<AnalyticsEventCommand>, IReactGlobalCommand<SaveCommand>,
                      IReactGlobalCommand<StartGameCommand>, IReactGlobalCommand<UpdateVisualRewardCounterCommand>> {
public:
    // The callback is stored and not called, so the advertisement stays unanswered until a test
    // calls the stored function with true or false.
    void CommandGlobalReact(const ShowRewardedAdCommand& command) override { ads.push_back(command.OnRewarded); }
    void CommandGlobalReact(const SaveCommand&) override { ++saves; }
    void CommandGlobalReact(const StartGameCommand&) override { ++starts; }
    void CommandGlobalReact(const UpdateVisualRewardCounterCommand& command) override {
        shownChanges.push_back(command.Amount);
    }
    // Flattens an event to one string, so that a test can compare name and parameters at once. An
    // event "Buy" with an int Price of 5 and a string Item of "Bow" becomes "Buy Price=5
    // Item=Bow". A value of another type leaves nothing after its equals sign.
    void CommandGlobalReact(const AnalyticsEventCommand& command) override {
        std::string line = command.EventName;
        for (const auto& [name, value] : command.Parameters) {
            line += " " + std::string(name) + "=";
            if (const int* const number = std::get_if<int>(&value)) line += std::to_string(*number);
            if (const auto* const text = std::get_if<std::string>(&value)) line += *text;
        }
        events.push_back(line);
    }

    std::vector<std::function<void(bool)>> ads;
    std::vector<std::string> events;
    std::vector<int> shownChanges;
    int saves = 0, starts = 0;
};

class ShopTest : public testing::Test {
protected:
    // The listener joins after three frames, so whatever the game sends while it starts is not in
    // the records.
    void Start(const Progress& progress) {
        game.Start(progress);
        game.RunFrames(3);
        for (Entity* const entity : game.World().Entities)
            if (entity->IsAlive && entity->ID == "AdsManager") entity->Pause();
        Entity& entity = Entity::Get("Listener");
        // The system goes in before Init, which sets up the entity together with it.
        entity.AddVoskSystem(heard);
        entity.Init();
    }

    int Gold() { return game.Single<PlayerGoldComponent>().Value(); }
    // The list holds one entry that this count leaves out. It must not be empty, since the
    // subtraction is unsigned.
    std::size_t BlockCount() { return game.Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks.size() - 1; }
    Entity* WeaponOn(std::size_t place) {
        return game.Block(place).GetComponent<CurrentWeaponComponent>()->Weapon.Get();
    }
    // A block without this counter reads as 0, the same as one that sells for nothing.
    int SellCost(std::size_t place) {
        return game.Block(place)
            .GetComponent<CountersHolderComponent>()
            ->TryGetValue<int>(Identifiers::SellCost)
            .value_or(0);
    }

    RunningGame game{{.size = {405, 720}, .assets = AssetsWithTestBalance()}};
    const foundation::Ref<ShopListener> heard = new ShopListener;
};
