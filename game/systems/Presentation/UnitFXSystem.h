#pragma once

#include "Scripts/Commands/Animation.h"
#include "Scripts/Components/Presentation/Effects/FXReferenceHolderComponent.h"
#include "Scripts/Components/Presentation/Views/Effects/DeathFxPointMonoComponent.h"
#include "Scripts/Components/Presentation/Views/Effects/IPlayFX.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/actors/AfterView.h"
#include "framework/engine-binding/actors/IHaveActor.h"

#include <vector>

namespace Systems {

/// [FX, Visual] Plays the effects on a unit's view at their animation events, and spawns its death effect on request.
class UnitFXSystem final
    : public SystemOf<UnitFXSystem, BaseSystem, IHaveActor, IInitAfterView, IReactCommand<AnimationEventCommand>> {
public:
    void InitSystem() override { InitAfterView(); }
    void InitAfterView() override;
    void Reset() override;
    void Dispose() override { Reset(); }
    void CommandReact(const AnimationEventCommand& command) override;
    void SpawnDeathFx();

private:
    Required<FXReferenceHolderComponent> fxReferenceHolder{this};
    std::vector<Handle<IPlayFX>> fxOnView;
    Handle<DeathFxPointMonoComponent> deathFxPoint;
};

}   // namespace Systems
