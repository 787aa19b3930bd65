/*
 * Creates each listed system, lets a BindingReport record what it binds, and checks that nothing
 * is left bound afterwards. Systems with a row in the sample table must also have bound at least
 * what the row names.
 */
#include "framework/core/BindingReport.h"
#include "framework/core/EntityManager.h"

#include <gmock/gmock.h>

#include <iostream>
#include <map>

using namespace VOSKFramework::Core;
using testing::IsEmpty;
using testing::IsSupersetOf;

namespace {

using Lines = BindingReport::Lines;

// The expected bindings of a sample of systems. An empty row means that the system binds nothing.
const std::map<std::string_view, Lines> expected{
    {"AwaitersUpdateSystem", {}},
    {"TimersGlobalSystem", {}},
    {"AssetService", {}},
    {"PoolingSystem", {}},
    {"CountersHolderSystem",
     {"local AddCounterModifierCommand<float>", "local AddCounterModifierCommand<int>",
      "local AddCounterModifierBySubIDCommand<float>", "local RemoveCounterModifierCommand<float>",
      "local RemoveCounterModifierCommand<int>", "local ResetCountersCommand", "required CountersHolderComponent"}},
    {"UISystem",
     {"global ShowUICommand", "global HideUICommand", "global UIGroupCommand", "global CanvasReadyCommand",
      "single AssetService", "single PoolingSystem"}},
    {"LobbySystem",
     {"global TransitionGameStateCommand", "global StopGameStateGlobalCommand", "global StartGameCommand"}},
    {"GameStateGlobalSystem",
     {"global EndGameStateCommand", "global ForceGameStateTransitionGlobalCommand", "required GameStateComponent"}},
    {"CompositeAbilitiesSystem", {"local ExecuteAbilityCommand", "local ExecutePassiveAbilityCommand"}},
    {"UpdateActorByTranformSystem", {"required TransformComponent"}},
    {"TowerDistanceSystem",
     {"global TowerLoadFinishedCommand", "single PlayerDistanceComponent", "single GameStateComponent",
      "required RunhostTransformComponent"}},
};

TEST(Binding, MatchesEachSystemsDeclaration) {
    // Declared first, so that it outlives each report and the system in it.
    EntityManager manager;
    for (const SystemInfo* const type : listedSystems) {
        const BindingReport report(type->Create());
        // Printed whether or not the test passes, so the bindings of systems without a row can be
        // read as well.
        std::cout << type->Name << '\n';
        for (const std::string& line : report.Bound) std::cout << "    " << line << '\n';

        EXPECT_THAT(report.Unbound, IsEmpty()) << type->Name << " stays bound";
        const auto row = expected.find(type->Name);
        // A system without a row is only checked for leftovers, so a new one needs no entry in the
        // table.
        if (row == expected.end()) continue;
        // Each list is a superset of an empty one, so an empty row needs its own check. Other rows
        // allow extra bindings: LobbySystem would pass with a fourth command, but not with one of
        // its three missing.
        if (row->second.empty())
            EXPECT_THAT(report.Bound, IsEmpty()) << type->Name;
        else
            EXPECT_THAT(report.Bound, IsSupersetOf(row->second)) << type->Name;
    }
}

}   // namespace
