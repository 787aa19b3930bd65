/*
 * Runs the tutorial as a state machine that UpdateLocal moves by at most one state per update.
 * Loading the player enters Start; a step then passes through WaitForBegin, WaitForFinish and
 * Next, and back to Start for the following one. When currentStep leaves the list, Stop leads to
 * Finish. Progress is saved after each step, so a new session resumes at the first step not
 * completed.
 */
#include "game/systems/Tutorial/TutorialAnimationsManagementSystem.h"

#include "Scripts/Commands/Tutorial.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "foundation/Clock.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "framework/engine-binding/actors/ActorExtentions.h"

#include <utility>

namespace Systems {

namespace {

PlayerTutorialProgressComponent& Progress() { return SingleOf<PlayerTutorialProgressComponent>(); }

}   // namespace

void TutorialAnimationsManagementSystem::CommandGlobalReact(const PlayerWasLoadedCommand&) {
    // The flag is set only if the tutorial is to be shown, and a second load does not restart a
    // tutorial already under way.
    if (Progress().ShowTutorial && !std::exchange(isPrepared, true)) Prepare();
}

void TutorialAnimationsManagementSystem::Prepare() {
    for (const auto& container : tutorialsActorsHolderComponent->Containers) MakeActor(*container).Init();
    currentStep = Progress().CurrentStep;
    state = TutorState::Start;
}

bool TutorialAnimationsManagementSystem::IsRunning(std::int32_t tutorialId) const {
    // The state is tested first because currentActive may be null in the others.
    return state == TutorState::WaitForFinish && currentActive->TutorialId() == tutorialId;
}

bool TutorialAnimationsManagementSystem::IsPassing(std::int32_t tutorialId) const {
    return IsRunning(tutorialId) && currentActive->IsReadyForStop(Owner);
}

void TutorialAnimationsManagementSystem::UpdateLocal() {
    switch (state) {
        case TutorState::Default:
            return;
        case TutorState::Start:
            return TakeStep();
        case TutorState::WaitForBegin:
            // The delay runs only while the step is ready: if 0.6 of 1 second has passed when
            // readiness is lost, the remaining 0.4 are counted once it returns.
            if (currentActive->IsReadyForStart(Owner) && CountDownDelay()) BeginStep();
            return;
        case TutorState::WaitForFinish:
            if (currentActive->IsReadyForForceStop(Owner) || currentActive->IsReadyForStop(Owner)) EndStep();
            return;
        case TutorState::Next:
            if (CountDownDelay()) AdvanceAndSave();
            return;
        case TutorState::Stop:
            return Finish();
    }
}

bool TutorialAnimationsManagementSystem::CountDownDelay() {
    delay -= foundation::Clock::DeltaTime();
    return delay <= 0;
}

void TutorialAnimationsManagementSystem::TakeStep() {
    const auto& steps = tutorialsDataHolderComponent->Tutorials;
    // Catches the normal end, such as step 5 of 5, as well as an empty list or a saved number that
    // no longer fits.
    if (currentStep < 0 || currentStep >= std::ssize(steps)) {
        state = TutorState::Stop;
        return;
    }
    currentActive = steps[static_cast<std::size_t>(currentStep)].get();
    delay = currentActive->DelayBeforeStart();
    state = TutorState::WaitForBegin;
}

void TutorialAnimationsManagementSystem::BeginStep() {
    // Changed before the command goes out, so that a listener asking IsRunning already gets the
    // new answer; EndStep keeps the same order.
    state = TutorState::WaitForFinish;
    EntityManager::Command(TutorialStageCommand{currentActive->TutorialId(), true});
}

void TutorialAnimationsManagementSystem::EndStep() {
    delay = currentActive->DelayAfterFinished();
    state = TutorState::Next;
    EntityManager::Command(TutorialStageCommand{currentActive->TutorialId(), false});
}

void TutorialAnimationsManagementSystem::AdvanceAndSave() {
    // Built before the number is raised, so the event names the step just completed: the first one
    // begins with "0_".
    const std::string stepName = std::to_string(currentStep) + "_" + NameOfIdentifier(currentActive->TutorialId());
    EntityManager::Command(AnalyticsEventCommand{"tutorial", {{"step_name", stepName}}, true});
    // Raises the running number and the saved one together, ahead of the SaveCommand below.
    Progress().CurrentStep = ++currentStep;
    state = TutorState::Start;
    EntityManager::Command(SaveCommand{});
}

void TutorialAnimationsManagementSystem::Finish() {
    state = TutorState::Default;
    // Null if the saved number was already past the last step, in which case no stage has to be
    // ended.
    if (const TutorialDataBluePrint* const last = std::exchange(currentActive, nullptr))
        EntityManager::Command(TutorialStageCommand{last->TutorialId(), false});
    // Keeps a later load from preparing the tutorial again.
    Progress().ShowTutorial = false;
    EntityManager::Command(TutorialFinishedCommand{});
    EntityManager::Command(SaveCommand{});
}

}   // namespace Systems
