// Nodes that read and set the transform of an entity.
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

/// [Strategy, VOSK, UniversalNodes] Gives the entity's position in the world.
struct GetPositionRunhostNode final
    : ValueNode<GetPositionRunhostNode, [](Entity& entity) { return glm::vec3(TransformOf(entity).Position()); },
                "AdditionalEntity"> {};

/// [Strategy, VOSK, UniversalNodes] Gives the entity's transform, for the rotation nodes to turn.
struct GetTransformNode final
    : ValueNode<GetTransformNode, [](Entity& entity) { return &TransformOf(entity); }, "AdditionalEntity"> {};

// The position of the transform that a GetTransformNode gives.
struct GetTransformNodePosition final : NodeOf<GetTransformNodePosition, ConvertNode<Transform*, glm::vec3>> {
    glm::vec3 Value(Entity& entity) const override { return Require(From->Value(entity)).Position(); }
};

// ---- setters, which skip an entity without a transform ----------------------------------------------

namespace {
template <void (Transform::*set)(const glm::vec3&)> void Set(Entity& entity, Lazy<glm::vec3> value) {
    if (entity.ContainsMask<RunhostTransformComponent>()) (TransformOf(entity).*set)(value());
}
}   // namespace

/// [Strategy, VOSK, Movement] Moves the entity to a world position at once.
struct SetPositionNode final : StepNode<SetPositionNode, Set<&Transform::SetPosition>, "AdditionalEntity", "Position"> {
};

/// [Strategy, VOSK, Movement] Sets the entity's world rotation from Euler angles in degrees.
struct SetRotationAxisNode final
    : StepNode<SetRotationAxisNode, Set<&Transform::SetEulerAngles>, "AdditionalEntity", "Rotation"> {};

/// [Strategy, VOSK, Visual] Sets the entity's local scale.
struct SetScaleByVector3Node final
    : StepNode<SetScaleByVector3Node, Set<&Transform::SetLocalScale>, "AdditionalEntity", "Scale"> {};

}   // namespace Strategies
