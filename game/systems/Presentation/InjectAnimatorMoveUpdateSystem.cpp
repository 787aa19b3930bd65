/*
 * Collects the entity's systems that implement IUpdateOnAnimatorMove and gives them to a provider
 * component on its view. The provider is remembered in a context component on the entity, which is
 * how ClearUpdatables finds it again on reset or disposal.
 */
#include "game/systems/Presentation/InjectAnimatorMoveUpdateSystem.h"

#include "Scripts/Components/Presentation/Animator/AnimatorStateComponent.h"
#include "Scripts/Components/Presentation/Views/Animator/OnAnimatorMoveUpdateProviderMonoComponent.h"
#include "framework/engine-binding/components/ViewComponents.h"

namespace Systems {

using Provider = OnAnimatorMoveUpdateProviderMonoComponent;

void InjectAnimatorMoveUpdateSystem::SetupUpdates() {
    const auto* const ready = Owner->GetComponent<ViewReadyTagComponent>();
    if (!ready || !ready->View) return;

    std::vector<Provider::Updatable> updatables;
    Owner->ForEachSystem([&](BaseSystem& system) {
        // The system is stored beside its hook, as the two pointers name the same object through
        // different types.
        if (auto* const hook = dynamic_cast<IUpdateOnAnimatorMove*>(&system)) updatables.push_back({&system, hook});
    });
    // A view gets no provider if no system wants the callback.
    if (updatables.empty()) return;

    auto& provider = ready->View->GetOrAdd<Provider>();
    // The list is replaced, not extended, so a repeated setup adds no system twice.
    provider.OnAnimatorMoveUpdatables = std::move(updatables);
    Owner->GetOrAddComponent<InjectMoveAnimatorUpdateContextComponent>().OnAnimatorMoveUpdateProviderMonoComponent =
        &provider;
}

void InjectAnimatorMoveUpdateSystem::ClearUpdatables() {
    const auto* const context = Owner->GetComponent<InjectMoveAnimatorUpdateContextComponent>();
    if (context && context->OnAnimatorMoveUpdateProviderMonoComponent)
        context->OnAnimatorMoveUpdateProviderMonoComponent->OnAnimatorMoveUpdatables.clear();
}

void InjectAnimatorMoveUpdateSystem::ResetLocal() {
    // Clearing comes first because SetupUpdates overwrites the remembered provider. In the other
    // order the new list would be emptied and a former view would keep its own.
    ClearUpdatables();
    SetupUpdates();
}

}   // namespace Systems
