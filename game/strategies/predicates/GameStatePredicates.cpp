// Predicates on the state of the game.
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "foundation/Fields.h"
#include "framework/core/EntityManager.h"
#include "framework/engine-binding/containers/BluePrints.h"
#include "framework/engine-binding/containers/Identifiers.h"
#include "game/strategies/Names.h"

namespace Predicates {

// Asks the world's GameStateComponent and ignores target and owner. While that component does not
// exist the answer is false, so an IsFalsePredicate around this one is ready at that time.
struct IsNeededStatePredicate final : PredicateOf<IsNeededStatePredicate> {
    static FieldTable Fields() { return foundation::TableOf<&IsNeededStatePredicate::state>(); }
    bool IsReady(Entity*, Entity*) const override {
        const auto* const game = EntityManager::GetSingleComponent<GameStateComponent>();
        return game && game->IsNeededState(state);
    }
    foundation::Needed<GameStateIdentifier> state;
};

}   // namespace Predicates
