// Nodes that steer a navigation agent.
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/components/PhysicsComponents.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

static WalkingAgent& WalkerOf(const Entity& entity) {
    return Require(ComponentOf<NavMeshAgentComponent>(entity).Get());
}

struct GetNavmeshRadius final
    : ValueNode<GetNavmeshRadius, [](Entity& entity) { return ComponentOf<NavMeshAgentComponent>(entity).Radius(); },
                "AdditionalEntity"> {};
struct NavmeshReachDistance final
    : TestNode<NavmeshReachDistance,
               [](Entity& self, Setting<float, 1.f> distance) { return WalkerOf(self).RemainingDistance() < distance; },
               "RemainingDistance"> {};
struct NavmeshAgentEnableDisableNode final
    : StepNode<NavmeshAgentEnableDisableNode,
               [](Entity& entity, Setting<bool, false> enable) { WalkerOf(entity).SetEnabled(enable); },
               "AdditionalEntity", "Enable"> {};
struct SetNavmeshStopingDistance final
    : StepNode<SetNavmeshStopingDistance,
               [](Entity& self, float distance) { WalkerOf(self).stoppingDistance = distance; }, "SetDistance"> {};

// The graph goes on when there is nobody to walk.
static WalkingAgent* FindWalker(const Entity& entity) {
    const auto* const agent = entity.GetComponent<NavMeshAgentComponent>();
    if (!agent) VOSKDebug::LogError("we dont have navmesh agent on entity " + std::string(entity.ContainerID()));
    return agent ? agent->Get() : nullptr;
}

static void WalkTo(Entity& self, glm::vec3 goal) {
    if (auto* const walker = FindWalker(self)) walker->WalkTo(goal);
}
struct SetNavmeshAgentDistance final : StepNode<SetNavmeshAgentDistance, WalkTo, "GetDistance"> {};

static void SetPace(Entity& self, float speed) {
    if (auto* const walker = FindWalker(self)) walker->speed = speed;
}
struct SetNavmeshSpeed final : StepNode<SetNavmeshSpeed, SetPace, "GetSpeed"> {};

}   // namespace Strategies
