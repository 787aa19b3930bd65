#pragma once

#include "Scripts/Commands/Tower.h"
#include "Scripts/Components/Presentation/VisualComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/components/Views/SpriteRendererComponents.h"

namespace Systems {

/// [Visual, Upgrade] Changes the sprite of a block or a weapon to that of its level.
class VisualSystem final
    : public SystemOf<VisualSystem, BaseSystem, IHaveActor, IInitAfterView, IReactCommand<UpdateVisualToLevelCommand>> {
public:
    void InitSystem() override { InitAfterView(); }
    void InitAfterView() override;
    void Reset() override { viewSpriteRenderer = {}; }
    void Dispose() override { Reset(); }
    void CommandReact(const UpdateVisualToLevelCommand& command) override;

private:
    Required<VisualsHolderComponent> visuals{this};
    Handle<ViewSpriteRendererMonoComponent> viewSpriteRenderer;
};

}   // namespace Systems
