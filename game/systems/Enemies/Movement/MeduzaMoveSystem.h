#pragma once

#include "Scripts/Components/Combat/AttackComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/serialization/INotCore.h"
#include "framework/core/updates/Updates.h"

namespace Systems {

/// [Enemy, Movement] Makes a shooter of the crowd stand still while the tower is within its attack range.
class MeduzaMoveSystem final : public SystemOf<MeduzaMoveSystem, BaseSystem, IUpdatable, INotCore> {
public:
    void UpdateLocal() override;

private:
    Required<AttackRangeComponent> attackRange{this};
};

}   // namespace Systems
