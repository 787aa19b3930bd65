// Systems and behaviours that connect an actor's objects to entities at initialisation.
#pragma once

#include "framework/core/System.h"
#include "framework/engine-binding/actors/Actor.h"

namespace VOSKFramework::Runhost {

// A behaviour that adds components or data to its actor's entity.
class IComponentsProvider {
public:
    virtual void Inject(Core::Entity& entity) = 0;
};

// Initialises the actors below its object when the object is created, like InitChildActorsSystem.
class InitChildActors final : public engine::BehaviourOf<InitChildActors> {
public:
    void OnCreated() override;
};
class InjectActor final
    : public engine::BehaviourOf<InjectActor> {   // gives the object's actor to each IHaveActor below it
public:
    void OnCreated() override;
};

}   // namespace VOSKFramework::Runhost

namespace Systems {

/// [VOSK, Actor] Reports the actor's own object as the ready view as soon as the entity is initialised.
class ActorAfterViewSystem final : public SystemOf<ActorAfterViewSystem, BaseSystem, IHaveActor, IAfterEntityInit> {
public:
    void AfterEntityInit() override;
};

/// [VOSK, Actor] Initialises the actors below the entity's own actor, each from its container.
class InitChildActorsSystem final : public SystemOf<InitChildActorsSystem, BaseSystem, IHaveActor> {
public:
    void InitSystem() override;
};

/// [VOSK, Actor] Lets each IComponentsProvider on the actor's objects add its data to the entity.
class InjectComponentsFromActorSystem final : public SystemOf<InjectComponentsFromActorSystem, BaseSystem, IHaveActor> {
public:
    static constexpr std::string_view Features[]{"InjectComponentsFromActor"};

    void InitSystem() override;
};

}   // namespace Systems
