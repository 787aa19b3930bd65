// The interface through which the core reaches the scene. Without an implementation, as in the core's own tests,
// worlds run without views.
#pragma once

namespace VOSKFramework::Runhost {
class Actor;
class IHaveActor;
}   // namespace VOSKFramework::Runhost

namespace VOSKFramework::Core {

class Entity;

class IRunhostPart {
public:
    static inline IRunhostPart* Current = nullptr;

    virtual ~IRunhostPart() = default;
    // Gives a component the actor of its owner, or takes it away again.
    virtual void HandOverActor(Runhost::IHaveActor& component, Entity& owner, bool add) = 0;
    // Ends the entity's view: it goes back to its pool or is destroyed.
    virtual void RemoveView(Entity& entity) = 0;
    // Gives a view back to its pool when the frame has ended.
    virtual void ReleaseActor(Runhost::Actor& actor) = 0;
};

}   // namespace VOSKFramework::Core
