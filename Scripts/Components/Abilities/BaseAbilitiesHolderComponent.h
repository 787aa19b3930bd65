#pragma once

#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/EntityContainer.h"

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
    // False, with an error in the log, if the owner or a unit above it is made of this container: loading it as an
    // ability would never end.
    bool CanLoad(const EntityContainer& ability) const;
    void Adopt(Entity& ability, std::vector<AliveEntity>& list);
    static void Start(Entity& ability);   // one that can't start does nothing, and its unit goes on without it
    static void DisposeAll(std::vector<AliveEntity>& abilities);
};

}   // namespace Components
