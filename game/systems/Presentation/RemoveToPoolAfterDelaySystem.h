// Ends its entity after a while, and gives its view back.
#pragma once

#include "framework/core/Injected.h"
#include "framework/core/Updates.h"
#include "framework/engine-binding/assets/PoolableComponents.h"

namespace Systems {

class RemoveToPoolAfterDelaySystem final : public SystemOf<RemoveToPoolAfterDelaySystem, BaseSystem, IUpdatable> {
public:
    void UpdateLocal() override;

private:
    Required<RemoveDelayComponent> removeDelay{this};
};

}   // namespace Systems
