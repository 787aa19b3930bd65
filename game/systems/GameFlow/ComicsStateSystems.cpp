/*
 * Shows a comic on entering a state and hides its window on leaving. The base class does the work
 * through Window() and State(); the derived systems choose the animation and pass their own
 * "passed" command on to CloseComic.
 */
#include "game/systems/GameFlow/ComicsStateSystems.h"

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"

namespace Systems {

void BaseComicsStateSystem::ShowComic(std::int32_t animation) {
    // The animation is captured by value, so the callback does not depend on this call still
    // running.
    EntityManager::Command(
        ShowUICommand{Window(), [animation](Entity& comic) { comic.Command(PlayAnimationCommand{animation}); }});
}

void BaseComicsStateSystem::CloseComic() {
    // EndState itself checks nothing and would hide the window at once, so a report that comes
    // outside this state is ignored.
    if (gameState->IsNeededState(State())) EndState();
}

void BaseComicsStateSystem::OnExitState() { EntityManager::Command(HideUICommand{Window()}); }

void IntroComicsSystem::ProcessState(std::int32_t, std::int32_t) {
    // Leaves before the loading screen is hidden, so it stays up for the loading states that
    // follow.
    if (SingleOf<TutorialInfoComponent>().IsFirstBattlePassed) return EndState();
    EntityManager::Command(HideUICommand{Identifiers::LoadingScreen_UIIdentifier});
    ShowComic(Identifiers::IntroComics);
}

void IntroComicsSystem::CommandGlobalReact(const IntroPassedCommand&) { CloseComic(); }

void MiniComicsSystem::ProcessState(std::int32_t, std::int32_t) { ShowComic(Identifiers::MiniComics); }

void MiniComicsSystem::CommandGlobalReact(const MiniComicsPassedCommand&) { CloseComic(); }

}   // namespace Systems
