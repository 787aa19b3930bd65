#pragma once

#include "engine/scene/Behaviour.h"
#include "foundation/Event.h"
#include "framework/core/System.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

/// [Animation, OnAnimatorMoveUpdate] For systems that must run right after the animator of their entity's view.
class IUpdateOnAnimatorMove {
public:
    virtual void UpdateOnAnimatorMove() = 0;
};

/// [Animation, OnAnimatorMoveUpdate, Provider] Updates systems each time the animator on its object has moved.
class OnAnimatorMoveUpdateProviderMonoComponent final : public BehaviourOf<OnAnimatorMoveUpdateProviderMonoComponent> {
public:
    struct Updatable {
        Ref<BaseSystem> system;   // keeps `hook` valid after the system has left its entity
        IUpdateOnAnimatorMove* hook;
    };
    void OnCreated() override;

    std::vector<Updatable> OnAnimatorMoveUpdatables;

private:
    void OnAnimatorMove() const;
    foundation::Subscription moves;
};

}   // namespace Components
