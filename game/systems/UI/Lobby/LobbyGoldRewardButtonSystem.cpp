/*
 * Offers gold for an advertisement and locks the button for a cooldown after each reward. The
 * stored unlock time decides at each Draw between Active and Locked, while Waiting begins at a
 * press and lasts until the advertisement is answered. An earned answer pays, moves the unlock
 * time and only then draws.
 */
#include "game/systems/UI/Lobby/LobbyGoldRewardButtonSystem.h"

#include "Scripts/Commands/Economy.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"

#include <algorithm>
#include <cmath>

namespace Systems {

namespace {

// Pads a single digit: 7 gives "07" and 42 gives "42".
std::string TwoDigits(std::int64_t number) { return (number < 10 ? "0" : "") + std::to_string(number); }

foundation::DateTime After(float seconds) {
    return {foundation::DateTime::Now().unixMilliseconds + std::llround(seconds * 1000)};
}

// The save is requested together with the change, so that the cooldown doesn't exist in memory
// alone.
void StartCooldown(float seconds) {
    SingleOf<PlayerGoldRewardUnlockTimeComponent>().SetValue(After(seconds));
    EntityManager::Command(SaveCommand{});
}

}   // namespace

void LobbyGoldRewardButtonSystem::InitSystem() {
    LimitWait();
    Draw();
    OnPress([this] { AskForAd(); });
}

void LobbyGoldRewardButtonSystem::UpdateCustom() {
    // Waiting must be left alone here: Draw would find the old unlock time passed, return to
    // Active and let a second request start beside the first.
    if (state != State::Locked) return;
    LimitWait();
    Draw();
}

int LobbyGoldRewardButtonSystem::GetRewardValue() const { return std::max(bestHaul->Value, minimum->value); }

// Only a clock that was set back leaves more than a whole cooldown. It begins anew, or the wait could last years.
void LobbyGoldRewardButtonSystem::LimitWait() {
    // With a cooldown of 300 seconds, an unlock time 299 seconds ahead is kept, and one 4000
    // seconds ahead is replaced by 300.
    if (unlockTime->Value() > After(cooldown->Value())) StartCooldown(cooldown->Value());
}

void LobbyGoldRewardButtonSystem::Draw() {
    const std::int64_t now = foundation::DateTime::Now().unixMilliseconds,
                       unlock = unlockTime->Value().unixMilliseconds;
    const bool isOffered = unlock <= now;
    state = isOffered ? State::Active : State::Locked;
    ShowHolder(Identifiers::ButtonHolder, isOffered);
    ShowText(Identifiers::CooldownText, !isOffered);
    SetLook(isOffered ? Identifiers::Active : Identifiers::Locked, isOffered);
    if (isOffered) return SetText(Identifiers::RewardText, std::to_string(GetRewardValue()));
    // Parts of a second are cut off: 125,900 ms left give 125 seconds, drawn as "02:05".
    const std::int64_t seconds = (unlock - now) / 1000;
    SetText(Identifiers::CooldownText, TwoDigits(seconds / 60 % 60) + ":" + TwoDigits(seconds % 60));
}

void LobbyGoldRewardButtonSystem::AskForAd() {
    if (state != State::Active) return;
    state = State::Waiting;   // before the request, which may be answered at once
    GlobalResourceRewardCommand offer{.From = Owner->World->GetEntityBySingleComponent<HeroTagComponent>(),
                                      .To = Owner,
                                      .CounterID = reward->CounterIdentifierContainer,
                                      .DrawRule = reward->DrawRuleIdentifier,
                                      .Amount = GetRewardValue()};
    // The advertisement may outlast the lobby, and then still pays.
    const auto onAnswer = [self = Ref(this), world = Owner->World, offer,
                           seconds = cooldown->Value()](bool isEarned) mutable {
        if (isEarned) {
            // While the button lives, the reward is worked out again at the answer. After that its
            // components can't be read, so the amount and the cooldown copied at the press are
            // used.
            if (!self->IsDisposed) offer.Amount = self->GetRewardValue();
            world->Command(offer);
            // This has to come before Draw, which would otherwise still find the old unlock time
            // and offer the reward again.
            StartCooldown(seconds);
        }
        if (!self->IsDisposed) self->Draw();
    };
    EntityManager::Command(ShowRewardedAdCommand{placement->PlacementId(), onAnswer});
}

}   // namespace Systems
