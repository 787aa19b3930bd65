#pragma once

#include "Scripts/Commands/Tutorial.h"
#include "Scripts/Components/Tutorial/TutorialComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Systems {

// Puts its view on the block that the player is asked to drag, and hides it during a drag.
class TutorialMoveBlocksSelectionSystem final
    : public SystemOf<TutorialMoveBlocksSelectionSystem, BaseSystem, IHaveActor,
                      IReactGlobalCommand<TutorialStageCommand>, IReactGlobalCommand<ShowTutorialSelectorCommand>> {
public:
    void InitSystem() override { Actor->Object().SetActive(false); }
    void CommandGlobalReact(const TutorialStageCommand& command) override;
    void CommandGlobalReact(const ShowTutorialSelectorCommand& command) override;

private:
    glm::vec3 BlockPosition() const;

    Required<TutorialStageTagComponent> stage{this};
    bool stageIsActive = false;
};

}   // namespace Systems
