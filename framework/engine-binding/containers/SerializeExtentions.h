// Entity packing where designer containers take part; framework/core/serialization has the rest. The caller initialises
// what these functions make.
#pragma once

#include "foundation/Task.h"
#include "framework/core/serialization/PackedRecords.h"

namespace VOSKFramework::Runhost {

class Actor;
class EntityContainer;

// Packs all of the container's components and systems, also the INotCore ones. The record has no GUID.
// INotCore types need an actor, so rebuild such a record with GetActorFromResolver before you initialise it.
Core::EntityResolver GetEntityResolver(const EntityContainer& entityContainer);

// An entity with the record's GUID, named after its container; null if the record names none. With
// `needInitFromContainer` it is filled from that container and then from the record; without, it stays empty.
// A failure leaves no entity behind.
foundation::Task<Core::Entity*> GetEntityFromResolver(Core::EntityResolver entityResolver, bool needInitFromContainer,
                                                      bool needForceAdd = false, int worldIndex = 0);

// Spawns the actor of the record's container, and applies the record to it. Null if the record names no container.
foundation::Task<Actor*> GetActorFromResolver(Core::EntityResolver entityResolver, bool needForceAdd = true,
                                              int worldIndex = 0);

}   // namespace VOSKFramework::Runhost
