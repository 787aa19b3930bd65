/*
 * Caches the ITutorialAnimation components of its actor when the system starts, and switches all
 * of them to the command's Active flag when a global stage command carries the id of the entity's
 * own stage tag.
 */
#pragma once

#include "Scripts/Commands/Tutorial.h"
#include "Scripts/Components/Tutorial/TutorialComponents.h"
#include "Scripts/Components/Tutorial/TutorialPlaceProviderComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

// Plays the tutorial animations of its view while the view's step runs.
class TutorialCursorAnimationSystem final : public SystemOf<TutorialCursorAnimationSystem, BaseSystem, IHaveActor,
                                                            IReactGlobalCommand<TutorialStageCommand>> {
public:
    void InitSystem() override {
        // Without an actor the list stays empty, and a later command has nothing to switch.
        if (Actor) tutorialCursorAnimations = Actor->TryGetComponents<ITutorialAnimation>();
    }
    void Dispose() override { tutorialCursorAnimations.clear(); }

    void CommandGlobalReact(const TutorialStageCommand& command) override {
        // Every step's command arrives here, so without the id check the end of another step would
        // stop these animations.
        if (command.Id == stage->TutorialId()) SetPlaying(tutorialCursorAnimations, command.Active);
    }

private:
    Required<TutorialStageTagComponent> stage{this};
    std::vector<Handle<ITutorialAnimation>> tutorialCursorAnimations;
};

}   // namespace Systems
