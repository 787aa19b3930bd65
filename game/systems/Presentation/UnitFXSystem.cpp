#include "game/systems/Presentation/UnitFXSystem.h"

#include "Scripts/Components/Presentation/VisualComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/SingleOf.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/components/Views/SpriteRendererComponents.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"

#include <optional>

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
    for (const auto& effect : fxOnView)
        if (effect && effect->Id() == command.Id) effect->Play(true);
}

// All that is needed of the unit is read before the wait, since the unit is about to be destroyed.
foundation::Task<> UnitFXSystem::SpawnDeathFx() {
    const Prefab* const effect = fxReferenceHolder->TryGetFXReference(Identifiers::DeathPoof);
    if (!effect) co_return;
    const glm::vec3 position = deathFxPoint ? deathFxPoint->GetTransform().Position() : GetPosition(*Owner);
    const auto* const sorting = Owner->GetComponent<SortingOrderComponent>();
    const auto order = sorting ? std::optional(sorting->SortingOrder) : std::nullopt;

    const PooledView view = co_await SingleOf<PoolingSystem>().GetViewFromPool(*effect, position);
    auto* const part = view.Object ? view.Object->Get<IHaveRendererSorting>() : nullptr;
    if (part && order) part->SetSortingOrder(*order);
}

}   // namespace Systems
