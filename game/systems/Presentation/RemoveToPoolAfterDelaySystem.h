// Ends its entity after a while, and gives its view back.
#pragma once

#include "framework/core/Injected.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/pooling/PoolableComponents.h"

namespace Systems {

class RemoveToPoolAfterDelaySystem final : public SystemOf<RemoveToPoolAfterDelaySystem, BaseSystem, IUpdatable> {
public:
    void UpdateLocal() override;

private:
    Required<RemoveDelayComponent> removeDelay{this};
};

}   // namespace Systems
