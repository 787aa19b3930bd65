// Nodes that read and set the transform of an entity.
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

struct GetPositionRunhostNode final
    : ValueNode<GetPositionRunhostNode, [](Entity& entity) { return glm::vec3(TransformOf(entity).Position()); },
                "AdditionalEntity"> {};
struct GetTransformNode final
    : ValueNode<GetTransformNode, [](Entity& entity) { return &TransformOf(entity); }, "AdditionalEntity"> {};

// ---- set at once; an entity without a place stays as it is ------------------------------------------

namespace {
template <void (Transform::*set)(const glm::vec3&)> void Set(Entity& entity, Lazy<glm::vec3> value) {
    if (entity.ContainsMask<RunhostTransformComponent>()) (TransformOf(entity).*set)(value());
}
}   // namespace

struct SetPositionNode final : StepNode<SetPositionNode, Set<&Transform::SetPosition>, "AdditionalEntity", "Position"> {
};
struct SetRotationAxisNode final
    : StepNode<SetRotationAxisNode, Set<&Transform::SetEulerAngles>, "AdditionalEntity", "Rotation"> {};
struct SetScaleByVector3Node final
    : StepNode<SetScaleByVector3Node, Set<&Transform::SetLocalScale>, "AdditionalEntity", "Scale"> {};

}   // namespace Strategies
