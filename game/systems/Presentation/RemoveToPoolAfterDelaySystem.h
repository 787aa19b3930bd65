#pragma once

#include "framework/core/Injected.h"
#include "framework/core/serialization/INotCore.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/pooling/PoolableComponents.h"

namespace Systems {

/// [Poolable] Destroys its entity after a delay, which returns the view to its pool.
class RemoveToPoolAfterDelaySystem final
    : public SystemOf<RemoveToPoolAfterDelaySystem, BaseSystem, IUpdatable, INotCore> {
public:
    void UpdateLocal() override;

private:
    Required<RemoveDelayComponent> removeDelay{this};
};

}   // namespace Systems
