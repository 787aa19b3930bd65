/*
 * Serves two kinds of unit effects. Those that sit on the view are gathered in InitAfterView and
 * played when an animation event carries their id; the death effect is taken from the pool when
 * SpawnDeathFx is called.
 */
#include "game/systems/Presentation/UnitFXSystem.h"

#include "Scripts/Components/Presentation/VisualComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/SingleOf.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/components/Views/SpriteRendererComponents.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"

namespace Systems {

void UnitFXSystem::InitAfterView() {
    if (!Actor) return;
    deathFxPoint = Actor->TryGetComponent<DeathFxPointMonoComponent>(true);
    fxOnView = Actor->TryGetComponents<IPlayFX>();
}

void UnitFXSystem::Reset() {
    deathFxPoint = {};
    fxOnView.clear();
}

void UnitFXSystem::CommandReact(const AnimationEventCommand& command) {
    // Several effects may share an id, and then all of them play. The handle is tested because an
    // effect can be gone before the list is cleared.
    for (const auto& effect : fxOnView)
        if (effect && effect->Id() == command.Id) effect->Play(true);
}

void UnitFXSystem::SpawnDeathFx() {
    const Prefab* const effect = fxReferenceHolder->TryGetFXReference(Identifiers::DeathPoof);
    if (!effect) return;
    // A view without a death point gets the effect at the entity's own position.
    const glm::vec3 position = deathFxPoint ? deathFxPoint->GetTransform().Position() : GetPosition(*Owner);
    const PooledView view = SingleOf<PoolingSystem>().TakeView(*effect, position);
    const auto* const sorting = Owner->GetComponent<SortingOrderComponent>();
    auto* const part = view.Object->Get<IHaveRendererSorting>();
    // Gives the effect the unit's sorting order, so that it is drawn at the unit's depth; if
    // either side lacks sorting, the effect keeps its own.
    if (part && sorting) part->SetSortingOrder(sorting->SortingOrder);
}

}   // namespace Systems
