#include "framework/engine-binding/pooling/PoolableComponents.h"

#include "foundation/Fields.h"
#include "framework/core/SingleOf.h"
#include "framework/core/World.h"

#include <utility>

namespace Components {

void PoolableViewsProviderComponent::Dispose() {
    BasePartsProviderComponent::Dispose();
    if (IsQuitting()) return;
    for (const PooledView& view : std::exchange(RunTimeViews, {}))
        Core::SingleOf<Systems::PoolingSystem>(*Owner->World).ReleaseView(view);
}

FieldTable RemoveDelayComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&RemoveDelayComponent::Delay, 0>>();
}

}   // namespace Components
