/*
 * Plays the game through taps and drags: it clears the windows on the way, spends gold in the
 * lobby, starts the battle and fights until the state changes. PlayOneTry chains GoToBattle and
 * Fight, and PlayUntilWin repeats that. Shop asks Offers what can be bought and Choose which of it
 * to take, anew for every purchase, since each one leaves less gold. A purchase that takes the
 * wrong amount and a battle that lasts too long both throw.
 */
#include "tests/game/play/bot/Bot.h"

#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Economy/PurchaseComponents.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/UI/LobbyComponents.h"
#include "Scripts/Components/UI/Views/Access/UIAccessMonoComponent.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

#include <algorithm>
#include <stdexcept>

using namespace Components;
using namespace VOSKFramework::Runhost;

namespace {

constexpr float glance = 0.25f;        // seconds between two looks at a battle or a window
constexpr float pauseToRead = 0.75f;   // before each choice in the lobby; the tutorial's hints come within it
constexpr float longestBattle = 600, longestWayToTheLobby = 60;

bool IsShopButton(const Entity& entity) {
    constexpr std::string_view names[] = {"BuyTowerBlockButton", "BuyWeaponButton", "UpgradeBlockButton",
                                          "UpgradeWeaponButton", "EnergyRegenerationUpgradeButtonWidget"};
    return entity.IsAlive && std::ranges::count(names, entity.ContainerID()) > 0;
}

// The modifiable ID goes first, so a button with both components reports that one.
std::int32_t PurchaseOf(const Entity& button) {
    if (const auto* const weapon = button.GetComponent<ModifiablePurchaseIDComponent>()) return weapon->PurchaseId;
    const auto* const tag = button.GetComponent<PurchaseTagComponent>();
    return tag ? tag->PurchaseId.Id : 0;
}

}   // namespace

// ---- from battle to battle --------------------------------------------------------------------------

std::vector<BattleRecord> Bot::PlayUntilWin(std::size_t mostTries) {
    std::vector<BattleRecord> tries;
    // At least one try is played, even when mostTries is 0. A win ends the series, so only the
    // last record can be a won one.
    do tries.push_back(PlayOneTry());
    while (!tries.back().isWon && tries.size() < mostTries);
    return tries;
}

BattleRecord Bot::PlayOneTry() {
    const int purchases = GoToBattle();
    BattleRecord record = Fight();
    record.purchases = purchases;
    return record;
}

int Bot::GoToBattle() {
    GoToLobbyOrBattle();
    if (game.State() == Identifiers::BattleState) return 0;
    const int purchases = Shop();
    game.Tap("LobbyUI/Start");
    game.RunUntilState(Identifiers::BattleState);
    return purchases;
}

// Comics and the map are watched to their end. An advertisement is closed at once.
void Bot::GoToLobbyOrBattle() {
    game.RunUntil(
        [&] {
            // At most one window is tapped per look, because || stops at the first success. The
            // short run then gives the window time to go before the state is read.
            if (TapIfUsable("Advertisement/close") || TapIfUsable("LoseWindow/Next")) game.Run(glance);
            return game.State() == Identifiers::BattleState || game.State() == Identifiers::WaitForStartBattleState;
        },
        longestWayToTheLobby);
}

bool Bot::TapIfUsable(std::string_view path) {
    SceneObject* const object = game.Find(path);
    const Button* const button = object ? object->GetBelow<Button>() : nullptr;
    if (!button || !button->IsUsable()) return false;
    game.Tap(path);
    return true;
}

// ---- the lobby --------------------------------------------------------------------------------------

int Bot::Shop() {
    const auto& gold = game.Single<PlayerGoldComponent>();
    for (int purchases = 0;; ++purchases) {
        game.Run(pauseToRead);
        MoveBlockIfAsked();
        const auto offer = Choose(Offers());
        if (!offer) return purchases;
        const int before = gold.Value();
        game.Tap(offer->pixel);
        // With 100 gold and a price of 30, exactly 70 must be left. A tap that bought nothing is
        // caught here too; otherwise the loop could choose the same offer again and again.
        if (gold.Value() != before - offer->price)
            throw std::runtime_error("a tap on the price " + std::to_string(offer->price) + " took " +
                                     std::to_string(before - gold.Value()) + " gold");
    }
}

// The tutorial asks for a block to be moved. The bot moves it down and up again, to keep its weapons in order.
void Bot::MoveBlockIfAsked() {
    if (!game.Find("MoveBlockMarker/Hand")) return;
    // Both pixels are taken before the first drag, as they stand for places and not for blocks:
    // the second drag brings back what the first one put below.
    const glm::vec2 marked = game.PixelOfBlock(game.Block(2)), below = game.PixelOfBlock(game.Block(1));
    for (const auto& [from, to] : {std::pair{marked, below}, {below, marked}}) {
        game.Drag(from, to);
        game.Run(pauseToRead);
    }
}

std::vector<Bot::Offer> Bot::Offers() const {
    const SceneObject* const blackout = game.Find("TutorialCanvas/Blackout");
    std::vector<Offer> offers;
    for (const Entity* const entity : game.World().Entities) {
        if (!IsShopButton(*entity)) continue;
        const auto& view = *AsActor(*entity)->Object().Get<UIAccessMonoComponent>();
        const Button& button = *view.GetButton(Identifiers::Button);
        if (!button.IsActive() || !button.IsUsable()) continue;
        if (blackout && button.Object().Parent() != blackout->Parent()) continue;   // the tutorial wants another
        const auto* const target = entity->GetComponent<TargetBlockComponent>();
        offers.push_back({.purchase = PurchaseOf(*entity),
                          .block = target ? target->TowerBlock.Get() : nullptr,
                          .price = std::stoi(view.GetTextMeshProUGUI(Identifiers::Text)->GetText()),
                          .pixel = button.Object().GetTransform().Position()});
    }
    return offers;
}

std::optional<Bot::Offer> Bot::Choose(std::vector<Offer> offers) {
    if (offers.empty()) return {};
    if (habits.buysAtRandom || game.Find("TutorialCanvas/Blackout")) return offers[random() % offers.size()];
    if (const auto armament = NextArmament(offers)) return armament;

    // NextArmament has passed over these offers. Those with a purchase ID are dropped, save the
    // energy upgrade for a bot that uses abilities. Upgrades at 40 and 25 then leave the one at 25
    // to be bought, even while a wanted weapon is still too dear.
    std::erase_if(offers, [&](const Offer& offer) {
        return offer.purchase && (offer.purchase != Identifiers::UpgradeEnergyRegeneration || !habits.usesAbilities);
    });
    if (offers.empty()) return {};
    return std::ranges::min(offers, {}, &Offer::price);
}

// The weapon for the lowest bare block, or a new block if none is bare.
std::optional<Bot::Offer> Bot::NextArmament(const std::vector<Offer>& offers) const {
    // One entry of Blocks is left out: with four entries, places 0 to 2 are checked. If all three
    // are armed, place is 3, equal to blocks, and a new block is wanted.
    const std::size_t blocks = game.Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks.size() - 1;
    std::size_t place = 0;
    while (place < blocks && game.Block(place).GetComponent<CurrentWeaponComponent>()->Weapon.Get()) ++place;
    // Once every weapon in the list has its block, no further block is bought by plan.
    if (place >= habits.weapons.size()) return {};

    // Several blocks can offer the same weapon, so the offer must name this very block as well.
    // While the wanted thing is not on offer the result is empty, and Choose goes on to the
    // upgrades.
    for (const Offer& offer : offers)
        if (place == blocks ? offer.purchase == Identifiers::AddTowerBlock
                            : offer.purchase == habits.weapons[place] && offer.block == &game.Block(place))
            return offer;
    return {};
}

// ---- the battle -------------------------------------------------------------------------------------

BattleRecord Bot::Fight() {
    // Made before the fight runs a frame, so that enemies and hits are counted from the start.
    const BattleRecorder recorder;
    while (!recorder.IsDecided()) {
        if (recorder.Record().seconds > longestBattle) throw std::runtime_error("the battle does not end");
        if (habits.usesAbilities) UseAbilities();
        game.Run(glance);
    }
    // The battle can be decided before its state ends. The record and the collected gold are read
    // after that, so they include what comes in between.
    game.RunUntil([&] { return game.State() != Identifiers::BattleState; });
    BattleRecord record = recorder.Record();
    record.gold = game.Single<CollectedGoldComponent>().Value();
    return record;
}

// The tower's ultimates take turns, so the bot saves up for the dear ones too. The grenade serves when there is none.
void Bot::UseAbilities() {
    if (!IsWorthAnAbility()) return;
    std::vector<std::string_view> ultimates = {"Panel/Saw/Button", "Panel/Plasma/Button", "Panel/Laser/Button"};
    // The turn is the number of ultimates used modulo those present: with saw and laser only, 5
    // used gives index 1, the laser. The count grows only after a successful tap, so a turn waits
    // until its button is usable.
    std::erase_if(ultimates, [&](std::string_view path) { return !game.Find(path); });
    if (ultimates.empty())
        TapIfUsable("Panel/Grenade/Button");
    else if (TapIfUsable(ultimates[ultimatesUsed % ultimates.size()]))
        ++ultimatesUsed;
}

bool Bot::IsWorthAnAbility() const {
    constexpr float reach = 7;   // takes in the fortress before which the tower has stopped
    const auto enemies = EnemiesNear(game.Tower(), reach);
    return enemies.size() >= 3 || std::ranges::any_of(enemies, [](const Entity* enemy) {
               return enemy->ContainsMask<FortressTagComponent>();
           });
}
