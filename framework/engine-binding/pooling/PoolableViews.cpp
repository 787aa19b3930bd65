/*
 * Passes the start and stop of a pooled view on to the active parts below it, and lets a view end
 * its own loan after a delay. The root component searches for the parts on each call and keeps its
 * two buffers for reuse. The delay component is itself one of the started parts, and books the
 * return of its view at that moment.
 */
#include "framework/engine-binding/pooling/PoolableViews.h"

#include "engine/render/Renderer.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"
#include "framework/core/SingleOf.h"
#include "framework/engine-binding/assets/AssetContainer.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"

#include <stdexcept>
#include <utility>

namespace VOSKFramework::Runhost {

using engine::SceneObject;
using engine::Search;

namespace {

const engine::Prefab& PrefabOf(const SceneObject& view) {
    const auto* const instance = view.Get<AssetInstance>();
    if (!instance || !instance->Container) throw std::logic_error("this go doesnt have asset reference " + view.Name());
    return instance->Container->CurrentObject();
}

template <class Part> void CallParts(const SceneObject& view, std::vector<Part*>& memory, void (Part::*call)()) {
    auto parts = std::exchange(memory, {});   // a callback may release the view and take it again
    view.GetAllBelow(parts, Search::ActiveOnly);
    for (Part* const part : parts) foundation::Log::Guard(view.NameInLog(), [&] { (part->*call)(); });
    // The buffer goes back empty but with its capacity, so later calls seldom allocate. It
    // replaces whatever a nested call has left in `memory`.
    parts.clear();
    memory = std::move(parts);
}

}   // namespace

void PoolableMonoComponent::Start() { CallParts(Object(), starting, &IStartOnPooling::StartOnPooling); }
void PoolableMonoComponent::Stop() { CallParts(Object(), stopping, &IStopOnPooling::Stop); }
const engine::Prefab& PoolableMonoComponent::AssetRef() const { return PrefabOf(Object()); }

foundation::FieldTable RemoveToPoolAfterDelay::Fields() {
    return foundation::TableOf<foundation::AtLeast<&RemoveToPoolAfterDelay::delay, 0>>();
}

// The pooling system keeps the time, because a hidden view gets no frames.
void RemoveToPoolAfterDelay::StartOnPooling() {
    const auto* const instance = Object().GetAbove<AssetInstance>();   // this behaviour may stand on a child
    // The lease is noted now. If the view goes back early on lease 3 and is out again on lease 4
    // when the delay ends, the booking does nothing.
    const PooledView loan = PooledView::Of(instance ? instance->Object() : Object());
    Core::SingleOf<Systems::PoolingSystem>().ReleaseViewLater(loan, delay);
}

const engine::Prefab& PoolViewWithRender::AssetReference() const { return PrefabOf(Object()); }

// Enabling turns on every renderer it finds, also one that was switched off singly before.
void PoolViewWithRender::SetRenderers(bool enabled) {
    for (engine::Renderer* const renderer : Object().GetAllBelow<engine::Renderer>(Search::ActiveOnly))
        renderer->SetEnabled(enabled);
}

}   // namespace VOSKFramework::Runhost
