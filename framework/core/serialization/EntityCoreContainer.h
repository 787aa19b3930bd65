#pragma once

#include <string>

namespace VOSKFramework::Core {

class Entity;

// Anything that can fill an entity with components and systems.
class IEntityContainer {
public:
    virtual ~IEntityContainer() = default;
    virtual void Init(Entity& entity) const = 0;
    virtual std::string ContainerID() const = 0;
};

// The base of containers that are written in code instead of designer data.
class EntityCoreContainer : public IEntityContainer {
public:
    void Init(Entity& entityForInit) const final;   // adds the ActorContainerID, then calls InitEntity

protected:
    virtual void InitEntity(Entity& entity) const = 0;
};

}   // namespace VOSKFramework::Core
