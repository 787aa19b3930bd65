/*
 * Passes news of a view to the parts of an entity that implement IInitAfterView, components first
 * and then systems. ProcessAfterView and ProcessReset also add and remove the tag that IsViewReady
 * reads. BaseViewSystem makes that test when its entity is initialised: it starts at once if the
 * view is there, and otherwise waits for ProcessAfterView.
 */
#include "framework/engine-binding/actors/AfterView.h"

#include "framework/core/World.h"
#include "framework/engine-binding/components/ViewComponents.h"

namespace VOSKFramework::Runhost {

namespace {

// The callbacks may add and remove components and systems.
void ForEachPart(Core::Entity& entity, void (IInitAfterView::*call)()) {
    const auto callOn = [call](auto& part) {
        if (auto* const follower = dynamic_cast<IInitAfterView*>(&part)) (follower->*call)();
    };
    entity.ForEachComponent(callOn);
    entity.ForEachSystem(callOn);
}

}   // namespace

void AfterViewService::ProcessAfterView(Core::Entity& entity, engine::SceneObject& view) {
    // The tag goes on before the callbacks, so a part that asks IsViewReady from within
    // InitAfterView gets true.
    entity.AddComponent<Components::ViewReadyTagComponent>().View = &view;
    InitParts(entity);
}

void AfterViewService::ProcessReset(Core::Entity& entity) {
    // Removed before the callbacks, so an entity with a separate view no longer counts as ready
    // while its parts reset.
    entity.RemoveComponent<Components::ViewReadyTagComponent>();
    ResetParts(entity);
}

void AfterViewService::InitParts(Core::Entity& entity) { ForEachPart(entity, &IInitAfterView::InitAfterView); }
void AfterViewService::ResetParts(Core::Entity& entity) { ForEachPart(entity, &IInitAfterView::Reset); }

bool IsViewReady(const Core::Entity& entity) {
    return entity.ContainsMask<Components::ViewReadyTagComponent>() ||
           !entity.ContainsMask<Components::ViewReferenceGameObjectComponent>();
}

}   // namespace VOSKFramework::Runhost

namespace Systems {

void BaseViewSystem::AfterEntityInit() {
    // If the view arrived before the entity was initialised, ProcessAfterView has already called
    // InitAfterView, and this is the second call in a row.
    if (IsViewReady(*Owner)) InitAfterView();
}

void BaseViewSystem::InitAfterView() {
    // Set before the local hook, which therefore sees true; ResetLocal likewise sees false.
    isReady = true;
    InitAfterViewLocal();
}

void BaseViewSystem::Reset() {
    isReady = false;
    ResetLocal();
}

}   // namespace Systems
