#pragma once

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Presentation/Skeletons/SpineCombineSkinComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/actors/AfterView.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace Systems {

/// [Animation, Skin] Puts the entity's combined skin, or one sent by command, on the skeleton of its view.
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
