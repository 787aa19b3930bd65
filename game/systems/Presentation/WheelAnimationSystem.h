/*
 * Declares the system that turns the wheels found on the entity's view. InitAfterView fills the
 * list, UpdateLocal goes through it, and Reset empties it.
 */
#pragma once

#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Presentation/Views/Motion/WheelMonoComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/actors/AfterView.h"
#include "framework/engine-binding/actors/IHaveActor.h"

#include <vector>

namespace Systems {

/// [Tower, Animation] Turns the tower's wheels to match its speed.
class WheelAnimationSystem final
    : public SystemOf<WheelAnimationSystem, BaseSystem, IHaveActor, IInitAfterView, IUpdatable> {
public:
    void InitSystem() override { InitAfterView(); }
    void InitAfterView() override;
    // With an empty list the update turns nothing, until InitAfterView gathers the wheels of the
    // next view.
    void Reset() override { wheels.clear(); }
    void Dispose() override { Reset(); }
    void UpdateLocal() override;

private:
    // The speed is read from here in each update, so a change of the counter shows at once.
    Required<CountersHolderComponent> counters{this};
    Single<GameStateComponent> gameState{this};
    std::vector<Handle<WheelMonoComponent>> wheels;
};

}   // namespace Systems
