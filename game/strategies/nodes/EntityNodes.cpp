// Nodes that give the running entity, and test whether an entity is alive.
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

struct GetStrategyOwner final : ValueNode<GetStrategyOwner, [](Entity& self) { return &self; }> {};

struct IsEntityAlive final
    : TestNode<IsEntityAlive, [](EntityOrNone entity) { return Core::IsAlive(entity); }, "OptionalEntity"> {};
struct IsEntityAliveAndNotDead final
    : TestNode<IsEntityAliveAndNotDead, [](EntityOrNone entity) { return IsAliveAndNotDead(entity.entity); },
               "AdditionalNode"> {};

struct AliveEntityCheckAlive final
    : TestNode<AliveEntityCheckAlive, [](std::optional<AliveEntity> link) { return link && link->IsAlive(); },
               "AliveEntity"> {};
struct AliveEntityCheckAliveAndNotDead final
    : TestNode<AliveEntityCheckAliveAndNotDead,
               [](std::optional<AliveEntity> link) { return link && IsAliveAndNotDead(*link); }, "AliveEntity"> {};

// Gives the entity, and can be executed to ask whether it lives.
class CheckGenericEntityAlive final : public NodeOf<CheckGenericEntityAlive, GenericNode<Entity*>>,
                                      public IDecisionNode {
public:
    using Self = CheckGenericEntityAlive;
    static FieldTable Fields() { return FieldsWith<&Self::Input, &Self::InEntity, &Self::Positive, &Self::Negative>(); }
    Entity* Value(Entity& entity) const override { return InEntity->Value(entity); }
    void Execute(Entity& entity) const override {
        (Core::IsAlive(InEntity->Value(entity)) ? Positive : Negative)->Execute(entity);
    }

    SourceLink Input;
    ValueInput<Entity*> InEntity;
    Output Positive, Negative;
};

}   // namespace Strategies
