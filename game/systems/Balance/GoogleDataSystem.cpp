/*
 * Runs the loading state: the parsers are collected from the entity's systems, started together
 * and awaited, and each adds its share of the progress. With parsing disabled the full progress is
 * added at once. Either way the update commands follow, then the end of the state.
 */
#include "game/systems/Balance/GoogleDataSystem.h"

#include "Scripts/Commands/Economy.h"
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "game/systems/Balance/BaseParsingSystem.h"

namespace Systems {

using foundation::Task;

namespace {

// A parser that fails costs its own table, not the start of the game.
Task<> TrackProgress(Task<> parsing, float weight) {
    try {
        co_await parsing;
    } catch (...) {
        foundation::Log::CurrentException("a balance sheet");
    }
    // Outside the try block, so a failed sheet still counts and the progress can reach its full
    // value.
    EntityManager::Command(AddLoadingProgressCommand{weight});
}

Task<> RunParsers(const Entity& owner) {
    std::vector<IConfigParserSystem*> parsers;
    owner.ForEachSystem([&](BaseSystem& system) {
        if (auto* const parser = dynamic_cast<IConfigParserSystem*>(&system)) parsers.push_back(parser);
    });
    std::vector<Task<>> reads;
    // The shares add up to 1: four parsers add 0.25 each.
    for (IConfigParserSystem* const parser : parsers)
        reads.push_back(TrackProgress(parser->ParseConfig(), 1 / static_cast<float>(parsers.size())));
    return foundation::WhenAll(std::move(reads));
}

}   // namespace

Task<> GoogleDataSystem::LoadTables(Ref<GoogleDataSystem> self) {
    if (self->parsing->Enable())
        co_await RunParsers(*self->Owner);
    else
        EntityManager::Command(AddLoadingProgressCommand{1});
    // The state may have been disposed while the sheets were read.
    if (self->IsDisposed) co_return;
    EntityManager::Command(UpdatePurchaseDataCommand{});
    EntityManager::Command(UpdateUpgradeDataCommand{});
    self->EndState();
}

}   // namespace Systems
