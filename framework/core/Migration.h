// Entities that move to another world: `entity.SetWorld(other)`. They keep their GUID, components and systems. Who
// links to something of the old world hears of the move by these, as a component or as a system that lists them.
// A move is refused with an error while the entity or one of its systems is starting or ending.
#pragma once

#include "framework/core/System.h"

namespace VOSKFramework::Core {

class IBeforeMigrationToWorld {
public:
    virtual void BeforeMigration() = 0;

    static void Follow(Moment moment, IBeforeMigrationToWorld& self, BaseSystem&) {
        if (moment == Moment::BeforeMigration) self.BeforeMigration();
    }
};

class IAfterMigrationToWorld {
public:
    virtual void AfterMigration() = 0;

    static void Follow(Moment moment, IAfterMigrationToWorld& self, BaseSystem&) {
        if (moment == Moment::AfterMigration) self.AfterMigration();
    }
};

}   // namespace VOSKFramework::Core
