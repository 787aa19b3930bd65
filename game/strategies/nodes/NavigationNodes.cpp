// Nodes that steer a navigation agent.
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/components/PhysicsComponents.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

static WalkingAgent& AgentOf(const Entity& entity) { return Require(ComponentOf<NavMeshAgentComponent>(entity).Get()); }

static float RadiusOf(Entity& entity) {
    const auto& provider = ComponentOf<NavMeshAgentComponent>(entity);
    Require(provider.Get());
    return provider.Radius();
}
/// [Strategy, VOSK, Movement] Gives the radius of the entity's navigation agent, scaled with the entity.
struct GetNavmeshRadius final : ValueNode<GetNavmeshRadius, RadiusOf, "AdditionalEntity"> {};

/// [Strategy, VOSK, Movement] Takes Positive if the agent has less than RemainingDistance left to walk.
struct NavmeshReachDistance final
    : TestNode<NavmeshReachDistance,
               [](Entity& self, Setting<float, 1.f> distance) { return AgentOf(self).RemainingDistance() < distance; },
               "RemainingDistance"> {};

/// [Strategy, VOSK, Movement] Enables the entity's navigation agent if Enable is set, and else disables it.
struct NavmeshAgentEnableDisableNode final
    : StepNode<NavmeshAgentEnableDisableNode,
               [](Entity& entity, Setting<bool, false> enable) { AgentOf(entity).SetEnabled(enable); },
               "AdditionalEntity", "Enable"> {};

/// [Strategy, VOSK, Movement] Sets how far from its destination the agent stops.
struct SetNavmeshStopingDistance final
    : StepNode<SetNavmeshStopingDistance,
               [](Entity& self, float distance) { AgentOf(self).stoppingDistance = distance; }, "SetDistance"> {};

// Returns null for an entity without an agent, so that the chain continues.
static WalkingAgent* FindAgent(const Entity& entity) {
    const auto* const agent = entity.GetComponent<NavMeshAgentComponent>();
    if (!agent) VOSKDebug::LogError("we dont have navmesh agent on entity " + std::string(entity.ContainerID()));
    return agent ? agent->Get() : nullptr;
}

static void WalkTo(Entity& self, glm::vec3 goal) {
    if (auto* const agent = FindAgent(self)) agent->WalkTo(goal);
}
/// [Strategy, VOSK, Movement] Sets the agent's destination: despite its name, the input is a point.
struct SetNavmeshAgentDistance final : StepNode<SetNavmeshAgentDistance, WalkTo, "GetDistance"> {};

static void SetSpeed(Entity& self, float speed) {
    if (auto* const agent = FindAgent(self)) agent->speed = speed;
}
/// [Strategy, VOSK, Movement] Sets how fast the running entity's agent walks.
struct SetNavmeshSpeed final : StepNode<SetNavmeshSpeed, SetSpeed, "GetSpeed"> {};

}   // namespace Strategies
