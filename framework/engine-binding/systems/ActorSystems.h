// What an entity does for the objects of its actor when it goes live.
#pragma once

#include "framework/core/System.h"
#include "framework/engine-binding/actors/Actor.h"

namespace VOSKFramework::Runhost {

// A behaviour with something to give to the entity.
class IComponentsProvider {
public:
    virtual void Inject(Core::Entity& entity) = 0;
};

// As the systems below do, for objects whose actor is not one of them: when the object is created.
class InitChildActors final : public engine::BehaviourOf<InitChildActors> {
public:
    void OnCreated() override;
};
class InjectActor final : public engine::BehaviourOf<InjectActor> {   // its actor, to whatever has an IHaveActor
public:
    void OnCreated() override;
};

}   // namespace VOSKFramework::Runhost

namespace Systems {

// The view is the actor's own object: it is ready as soon as the entity is.
class ActorAfterViewSystem final : public SystemOf<ActorAfterViewSystem, BaseSystem, IHaveActor, IAfterEntityInit> {
public:
    void AfterEntityInit() override;
};

// Makes entities of the actors below its own.
class InitChildActorsSystem final : public SystemOf<InitChildActorsSystem, BaseSystem, IHaveActor> {
public:
    void InitSystem() override;
};

class InjectComponentsFromActorSystem final : public SystemOf<InjectComponentsFromActorSystem, BaseSystem, IHaveActor> {
public:
    static constexpr std::string_view Features[]{"InjectComponentsFromActor"};

    void InitSystem() override;
};

}   // namespace Systems
