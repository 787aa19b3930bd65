#pragma once

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Presentation/SpineCombineSkinComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/actors/AfterView.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace Systems {

// Dresses the skeleton of its entity's view.
class SpineSkinSystem final
    : public SystemOf<SpineSkinSystem, BaseSystem, IHaveActor, IInitAfterView, IReactCommand<SetSkinCommand>> {
public:
    void InitSystem() override { InitAfterView(); }
    void InitAfterView() override;
    void Reset() override { skeletonAnimation = {}; }
    void Dispose() override { Reset(); }
    void CommandReact(const SetSkinCommand& command) override;

private:
    Required<SpineCombineSkinComponent> combineSkin{this};
    Handle<SkeletonAnimation> skeletonAnimation;
};

}   // namespace Systems
