#pragma once

#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Tutorial/TutorialComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"

namespace Systems {

// Walks the tutorial's steps in order, from the one in the player's save, and tells the views when each begins and
// ends. A step whose start predicates do not hold keeps all later ones waiting.
class TutorialAnimationsManagementSystem final
    : public SystemOf<TutorialAnimationsManagementSystem, BaseSystem, IUpdatable,
                      IReactGlobalCommand<PlayerWasLoadedCommand>> {
public:
    void CommandGlobalReact(const PlayerWasLoadedCommand&) override;
    void UpdateLocal() override;

    bool IsRunning(std::int32_t tutorialId) const;   // whether the step has begun, and not ended yet
    // Whether it runs and its act is done already. A step also begins if the player was quicker.
    bool IsPassing(std::int32_t tutorialId) const;

private:
    enum class TutorState { Default, Start, WaitForBegin, WaitForFinish, Next, Stop };

    void Prepare();
    void TakeStep();
    void BeginStep();
    void EndStep();
    void AdvanceAndSave();
    void Finish();
    bool CountDownDelay();   // true once it has run out

    Required<TutorialsDataHolderComponent> tutorialsDataHolderComponent{this};
    Required<TutorialsActorsHolderComponent> tutorialsActorsHolderComponent{this};
    const TutorialDataBluePrint* currentActive = nullptr;
    TutorState state = TutorState::Default;
    int currentStep = 0;
    float delay = 0;
    bool isPrepared = false;
};

}   // namespace Systems
