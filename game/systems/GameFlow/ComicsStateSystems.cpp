#include "game/systems/GameFlow/ComicsStateSystems.h"

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"

namespace Systems {

void BaseComicsStateSystem::ShowComic(std::int32_t window, std::int32_t animation) {
    EntityManager::Command(
        ShowUICommand{window, [animation](Entity& comic) { comic.Command(PlayAnimationCommand{animation}); }});
}

void BaseComicsStateSystem::CloseComic(std::int32_t window) {
    if (!gameState->IsNeededState(State())) return;
    EntityManager::Command(HideUICommand{window});
    EndState();
}

void IntroComicsSystem::ProcessState(std::int32_t, std::int32_t) {
    if (SingleOf<TutorialInfoComponent>().IsFirstBattlePassed) return EndState();
    EntityManager::Command(HideUICommand{Identifiers::LoadingScreen_UIIdentifier});
    ShowComic(Identifiers::IntroComicsWindow_UIIdentifier, Identifiers::IntroComics);
}

void IntroComicsSystem::CommandGlobalReact(const IntroPassedCommand&) {
    CloseComic(Identifiers::IntroComicsWindow_UIIdentifier);
}

void MiniComicsSystem::ProcessState(std::int32_t, std::int32_t) {
    ShowComic(Identifiers::MiniComicsWindow_UIIdentifier, Identifiers::MiniComics);
}

void MiniComicsSystem::CommandGlobalReact(const MiniComicsPassedCommand&) {
    CloseComic(Identifiers::MiniComicsWindow_UIIdentifier);
}

}   // namespace Systems
