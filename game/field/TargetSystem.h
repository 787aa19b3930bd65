// Something to shoot at: it comes to the tower and stays before it, flinches when it is hit, and is thrown away at
// last.
#pragma once

#include "Scripts/Commands/Combat.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/physics/RigidBody.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/actors/IHaveActor.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

namespace TestTargets {

using namespace Components;
using namespace Commands;

class TargetSystem final
    : public SystemOf<TargetSystem, BaseSystem, IUpdatable, IHaveActor, IReactCommand<IsDeadCommand>,
                      IReactCommand<AfterCommand<DamageCommand<float>>>> {
public:
    TargetSystem(float reach, int order) : reach(reach), order(order) {}

    void InitSystem() override;
    void UpdateLocal() override;
    void CommandReact(const AfterCommand<DamageCommand<float>>&) override;
    void CommandReact(const IsDeadCommand&) override;

private:
    Required<RunhostTransformComponent> transform{this};
    Handle<SkeletonAnimation> figure;
    Handle<RigidBody> body;
    AliveEntity tower;
    float reach;                                     // how close it comes to the tower
    int order;                                       // in which it is drawn
    float flash = 0, untilBlow = 0, untilGone = 0;   // seconds
};

}   // namespace TestTargets
