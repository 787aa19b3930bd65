#include "Scripts/Components/Presentation/Views/Animator/OnAnimatorMoveUpdateProviderMonoComponent.h"

#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"

namespace Components {

void OnAnimatorMoveUpdateProviderMonoComponent::OnCreated() {
    if (auto* const animator = Object().Get<Animator>())
        moves = animator->moved.Subscribe([this] { OnAnimatorMove(); });
}

void OnAnimatorMoveUpdateProviderMonoComponent::OnAnimatorMove() const {
    // A copy, since a system may end its entity, which empties the list.
    for (const auto& [system, hook] : std::vector(OnAnimatorMoveUpdatables))
        if (!system->IsDisposed) hook->UpdateOnAnimatorMove();
}

}   // namespace Components
