#pragma once

#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

class BaseAbilitiesHolderComponent : public BaseComponent {
public:
    void Dispose() override;
    void MarkViewReady();   // on all abilities: they have no view but their unit's

    // Those that live. The visitor may add and remove some.
    template <class Visit> void ForEachAbility(Visit visit) const {
        for (const AliveEntity& ability : std::vector(Abilities))
            if (ability.IsAlive()) visit(*ability.Entity);
    }

    std::vector<AliveEntity> Abilities;

protected:
    void TakeIn(Entity& ability, std::vector<AliveEntity>& list);
    static void DisposeAll(std::vector<AliveEntity>& abilities);
};

}   // namespace Components
