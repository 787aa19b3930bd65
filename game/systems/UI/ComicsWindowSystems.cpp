/*
 * Runs a comic window from the play command to the report that it has passed. The base class
 * starts the view when the command's animation id matches its own. Both the view's Completed
 * signal and the skip button lead to ReportPassed, which each concrete window turns into its own
 * command.
 */
#include "game/systems/UI/ComicsWindowSystems.h"

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/UI/Views/Buttons/Buttons.h"
#include "framework/core/EntityManager.h"

namespace Systems {

void BaseComicsWindowSystem::InitWindow() {
    completion = view->Completed.Subscribe([this] { ReportPassed(); });
    // Without a skip button, Completed is the only way to the report.
    if (const auto* const skip = Actor->TryGetComponent<SkipButtonMonoComponent>(true))
        OnClick(skip->SkipButton(), [this] { Skip(); });
}

void BaseComicsWindowSystem::CommandReact(const PlayAnimationCommand& command) {
    if (view && command.AnimationId == Animation()) view->Play();
}

void BaseComicsWindowSystem::Skip() {
    view->ForceStop();
    ReportPassed();
}

void IntroComicsWindowSystem::ReportPassed() { EntityManager::Command(IntroPassedCommand{}); }

void MiniComicsWindowSystem::ReportPassed() { EntityManager::Command(MiniComicsPassedCommand{}); }

}   // namespace Systems
