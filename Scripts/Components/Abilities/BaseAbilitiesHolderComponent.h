#pragma once

#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

// Owns the ability entities of a unit, and disposes them with it.
class BaseAbilitiesHolderComponent : public BaseComponent {
public:
    void Dispose() override;
    void MarkViewReady();   // tags every ability: abilities share the view of their unit

    // Visits the abilities that are alive. The visitor may add and remove abilities.
    template <class Visit> void ForEachAbility(Visit visit) const {
        for (const AliveEntity& ability : std::vector(Abilities))
            if (ability.IsAlive()) visit(*ability.Entity);
    }

    std::vector<AliveEntity> Abilities;

protected:
    void Adopt(Entity& ability, std::vector<AliveEntity>& list);
    static void DisposeAll(std::vector<AliveEntity>& abilities);
};

}   // namespace Components
