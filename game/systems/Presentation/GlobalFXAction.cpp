#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Presentation/Effects/FXComponents.h"
#include "foundation/Fields.h"
#include "framework/core/World.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/containers/BluePrints.h"

namespace Systems {

/// [FX, Action] Plays an effect on an entity: at the view's point for that effect, or else at the entity's position.
struct GlobalFXAction final : ActionOf<GlobalFXAction> {
    static FieldTable Fields() {
        return foundation::TableOf<&GlobalFXAction::FXIdentifier, &GlobalFXAction::OnlyIfFatal>();
    }
    void Action(Entity& entity) const override {
        const auto* const health = entity.GetComponent<HealthComponent>();
        if (OnlyIfFatal && (!health || health->Value() > 0)) return;
        const Entity& seen = EntityOnField(entity);
        const auto* const points = seen.GetComponent<FxPointsProviderComponent>();
        const auto point = points ? points->TryGetPointByFxId(FXIdentifier) : std::nullopt;
        entity.World->Command(SpawnFXToCoordCommand{FXIdentifier, point ? *point : GetPosition(seen)});
    }

    foundation::Needed<Runhost::FXIdentifier> FXIdentifier;
    bool OnlyIfFatal = false;   // among the actions of a hit: only if it took the last of the health
};

}   // namespace Systems
