/*
 * Decides when a unit carries ShowHpBarTagComponent, the request that HealthBarsManagerSystem
 * answers with a bar. Depending on the settings it is made once the view is ready or after damage.
 */
#include "game/systems/UI/Overlays/ShowBaseHealthBarSystem.h"

namespace Systems {

// A unit whose actor is its view gets no InitAfterView from elsewhere.
void ShowBaseHealthBarSystem::AfterEntityInit() {
    if (IsViewReady(*Owner)) InitAfterView();
}

void ShowBaseHealthBarSystem::InitAfterView() {
    if (!settings->ShowHealthBarOnlyWhenDamaged) AskForBar();
}

void ShowBaseHealthBarSystem::CommandReact(const AfterCommand<DamageCommand<float>>&) {
    if (health->Value() < health->MaxValue())
        AskForBar();
    else
        Owner->RemoveComponent<ShowHpBarTagComponent>();
}

void ShowBaseHealthBarSystem::AskForBar() {
    // Repeated hits reuse the tag, and IsUpdated is raised again each time so that the manager
    // redraws the bar.
    auto& tag = Owner->GetOrAddComponent<ShowHpBarTagComponent>();
    tag.IsUpdated = true;
    tag.ShowHpValue = settings->ShowHealthValue;
    tag.VerticalBar = settings->VerticalBar;
}

}   // namespace Systems
