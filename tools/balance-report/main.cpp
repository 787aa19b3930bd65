// Lets the bot play each variant with several seeds, and prints the medians as Markdown. docs/balance.md has the
// targets.
//
//     balance-report [--seeds 10] [--fps 60] [--assets FOLDER] [VARIANT...]
#include "tests/game/play/bot/Bot.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <numeric>

namespace {

using Climb = std::vector<BattleRecord>;   // one player's tries at one location

// A climb stops here even without a win, so its last battle has to be asked whether it was won.
constexpr std::size_t mostTries = 25;
constexpr float secondsInALobby = 20;

struct Variant {
    std::string_view name;
    Habits habits;
    std::optional<int> location;   // none: a new player, with the tutorial
};

Habits OneWeapon(std::int32_t purchase) { return {.weapons = std::vector(Habits{}.weapons.size(), purchase)}; }

// Location 0 isn't the same as none: it is written to the game before the launch, while greece,
// random and no-abilities start as new players.
const Variant variants[] = {
    {"greece"},
    {"scandinavia", {}, 1},
    {"egypt", {}, 2},
    {"jungle", {}, 3},
    {"saws", OneWeapon(Identifiers::AddSawWeaponToTowerBlock), 0},
    {"plasma", OneWeapon(Identifiers::AddPlasmaWeaponToTowerBlock), 0},
    {"lasers", OneWeapon(Identifiers::AddLaserWeaponToTowerBlock), 0},
    {"random", {.buysAtRandom = true}},
    {"no-abilities", {.usesAbilities = false}},
};

// The seed goes to both the game and the bot. Complaints go to stderr, which keeps them out of the
// Markdown on stdout.
Climb Play(const Variant& variant, const RunningGame::Settings& settings) {
    RunningGame game(settings);
    if (variant.location) game.Write({.location = *variant.location});
    game.Launch();
    Climb climb = Bot(game, variant.habits, static_cast<unsigned>(settings.seed)).PlayUntilWin(mostTries);
    std::fputs(game.Complaints().c_str(), stderr);
    return climb;
}

// Averages the two middle values, which are one and the same when the count is odd: four values
// use indices 1 and 2, five use index 2 twice. There must be at least one item, as size() - 1
// would wrap. Through std::invoke the measure may be a member pointer or a function.
template <class Item, class Measure> double Median(const std::vector<Item>& items, Measure measure) {
    std::vector<double> values;
    for (const Item& item : items) values.push_back(static_cast<double>(std::invoke(measure, item)));
    std::ranges::sort(values);
    return (values[(values.size() - 1) / 2] + values[values.size() / 2]) / 2;
}

float Sum(const Climb& climb, float BattleRecord::* member) {
    return std::transform_reduce(climb.begin(), climb.end(), 0.0f, std::plus{}, std::mem_fn(member));
}
// Lobbies lie between tries, so three tries of 60 seconds have two of them: (180 + 40) / 60 is
// about 3.7 minutes.
float Minutes(const Climb& climb) {
    return (Sum(climb, &BattleRecord::seconds) + secondsInALobby * static_cast<float>(climb.size() - 1)) / 60;
}
float UltimatePercent(const Climb& climb) {
    return 100 * Sum(climb, &BattleRecord::ultimateDamage) / Sum(climb, &BattleRecord::damage);
}

// The tower got further, or earned more at the same fortress.
bool IsProgress(const BattleRecord& before, const BattleRecord& after) {
    // Without a win, going from 10 to 10.2 counts as the same place and gold decides. Reaching
    // 10.3 is progress, and 9.7 is none, however much gold it earned.
    constexpr float samePlace = 0.25f;
    const float gain = after.distance - before.distance;
    return after.isWon || (std::abs(gain) <= samePlace ? after.gold > before.gold : gain > 0);
}

void PrintSummary(std::string_view name, const std::vector<Climb>& climbs) {
    int wins = 0, retries = 0, better = 0, idleLobbies = 0;
    for (const Climb& climb : climbs) {
        wins += climb.back().isWon;
        // The first try has none before it to compare with, and its purchases don't count towards
        // the idle lobbies.
        for (std::size_t i = 1; i < climb.size(); ++i) {
            ++retries;
            better += IsProgress(climb[i - 1], climb[i]);
            idleLobbies += climb[i].purchases == 0;
        }
    }
    const auto [shortest, longest] = std::ranges::minmax(climbs, {}, &Climb::size);
    // %s needs a terminated name, which holds because the names in variants are literals.
    std::printf(
        "\n%s: %d of %zu won, in %g tries (%zu to %zu) and %.1f minutes. Ultimates deal %.0f%%. "
        "%d of %d retries do better; %d lobbies buy nothing.\n\n",
        name.data(), wins, climbs.size(), Median(climbs, &Climb::size), shortest.size(), longest.size(),
        Median(climbs, Minutes), Median(climbs, UltimatePercent), better, retries, idleLobbies);
}

void PrintTries(const std::vector<Climb>& climbs) {
    std::puts("|Try|Played|Won|Purchases|Seconds|Distance|Fortresses|Gold|Crowd|Pile|\n|-|-|-|-|-|-|-|-|-|-|");
    // Row i takes try i + 1 of the climbs that got that far. Climbs of 2 and 4 tries give rows of
    // 2, 2, 1 and 1 battles, so later medians rest on fewer climbs. No climb skips a try, so the
    // first empty row is the end.
    for (std::size_t i = 0;; ++i) {
        std::vector<BattleRecord> battles;
        for (const Climb& climb : climbs)
            if (i < climb.size()) battles.push_back(climb[i]);
        if (battles.empty()) return;
        std::printf("|%zu|%zu|%td|%g|%.0f|%.0f|%g|%.0f|%g|%g|\n", i + 1, battles.size(),
                    std::ranges::count_if(battles, &BattleRecord::isWon), Median(battles, &BattleRecord::purchases),
                    Median(battles, &BattleRecord::seconds), Median(battles, &BattleRecord::distance),
                    Median(battles, &BattleRecord::fortresses), Median(battles, &BattleRecord::gold),
                    Median(battles, &BattleRecord::largestCrowd), Median(battles, &BattleRecord::highestPile));
    }
}

void Report(const Variant& variant, RunningGame::Settings settings, int seeds) {
    std::vector<Climb> climbs;
    // Each variant plays the same seeds, from 1 up, which makes the variants comparable. The
    // settings are a copy, so the caller's seed stays as it was.
    for (settings.seed = 1; std::ssize(climbs) < seeds; ++settings.seed) climbs.push_back(Play(variant, settings));
    PrintSummary(variant.name, climbs);
    PrintTries(climbs);
    std::fflush(stdout);
}

}   // namespace

int main(int count, char** words) try {
    RunningGame::Settings settings;
    int seeds = 10;
    std::vector<Variant> chosen;
    for (int i = 1; i < count; ++i) {
        const std::string_view word = words[i];
        // An option without a value after it falls through to the error, like an unknown word. The
        // limits below keep at least one climb for the medians and a frame time between 1/240 and
        // 1/10 of a second.
        const bool hasValue = i + 1 < count;
        if (word == "--seeds" && hasValue)
            seeds = std::max(1, std::stoi(words[++i]));
        else if (word == "--fps" && hasValue)
            settings.frameTime = 1.0f / static_cast<float>(std::clamp(std::stoi(words[++i]), 10, 240));
        else if (word == "--assets" && hasValue)
            settings.assets = words[++i];
        else if (const auto found = std::ranges::find(variants, word, &Variant::name); found != std::end(variants))
            chosen.push_back(*found);
        else
            throw std::invalid_argument("neither an option nor a variant: " + std::string(word));
    }
    if (chosen.empty()) chosen.assign(std::begin(variants), std::end(variants));
    // Runs after all words are read, so options also count for the variants named before them.
    for (const Variant& variant : chosen) Report(variant, settings, seeds);
} catch (const std::exception& error) {
    std::fprintf(stderr, "balance-report: %s\n", error.what());
    return 1;
}
