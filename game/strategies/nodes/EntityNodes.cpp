// Nodes that give the running entity, and test whether an entity is alive.
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

/// [Strategy, VOSK, UniversalNodes] Gives the running entity, for inputs that must be connected.
struct GetStrategyOwner final : ValueNode<GetStrategyOwner, [](Entity& self) { return &self; }> {};

/// [Strategy, VOSK, UniversalNodes] Takes Positive if the entity exists and has not ended, even if it is tagged as
/// dead.
struct IsEntityAlive final
    : TestNode<IsEntityAlive, [](EntityOrNone entity) { return Core::IsAlive(entity); }, "OptionalEntity"> {};

/// [Strategy, VOSK, UniversalNodes] Takes Positive if the entity has not ended and has no IsDeadTagComponent.
struct IsEntityAliveAndNotDead final
    : TestNode<IsEntityAliveAndNotDead, [](EntityOrNone entity) { return IsAliveAndNotDead(entity.entity); },
               "AdditionalNode"> {};

/// [Strategy, VOSK, UniversalNodes] Takes Positive if an AliveEntity link still leads to its entity.
struct AliveEntityCheckAlive final
    : TestNode<AliveEntityCheckAlive, [](std::optional<AliveEntity> link) { return link && link->IsAlive(); },
               "AliveEntity"> {};

/// [Strategy, VOSK, UniversalNodes] Takes Positive if an AliveEntity link leads to an entity without
/// IsDeadTagComponent.
struct AliveEntityCheckAliveAndNotDead final
    : TestNode<AliveEntityCheckAliveAndNotDead,
               [](std::optional<AliveEntity> link) { return link && IsAliveAndNotDead(*link); }, "AliveEntity"> {};

// Both a value node that gives InEntity, and a step that branches on whether that entity is alive.
class CheckGenericEntityAlive final : public NodeOf<CheckGenericEntityAlive, GenericNode<Entity*>>, public GuardedStep {
public:
    using Self = CheckGenericEntityAlive;
    static FieldTable Fields() { return FieldsWith<&Self::Input, &Self::InEntity, &Self::Positive, &Self::Negative>(); }
    Entity* Value(Entity& entity) const override { return InEntity->Value(entity); }

    SourceLink Input;
    ValueInput<Entity*> InEntity;
    Output Positive, Negative;

protected:
    void Run(Entity& entity) const override {
        (Core::IsAlive(InEntity->Value(entity)) ? Positive : Negative)->Execute(entity);
    }
};

}   // namespace Strategies
