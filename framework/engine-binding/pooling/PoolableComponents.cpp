/*
 * Returns borrowed views to the pool when their component is disposed, and declares the removal
 * delay's data field.
 */
#include "framework/engine-binding/pooling/PoolableComponents.h"

#include "foundation/Fields.h"

#include <utility>

namespace Components {

void PoolableViewsProviderComponent::Dispose() {
    BasePartsProviderComponent::Dispose();
    if (IsQuitting()) return;
    // The exchange empties the list first, so a repeated Dispose releases nothing twice.
    for (const PooledView& view : std::exchange(RunTimeViews, {})) Systems::PoolingSystem::ReleaseView(view);
}

FieldTable RemoveDelayComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&RemoveDelayComponent::Delay, 0>>();
}

}   // namespace Components
