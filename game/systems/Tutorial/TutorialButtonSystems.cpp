/*
 * Points the player at the part of the lobby that the running step is about. Stage commands set
 * isStepRunning, UpdateLocal decides anew each time whether the highlight belongs on, and
 * Highlight acts only on a change. For a target with a button, Lift moves it to the tutorial
 * canvas, FollowHome holds it over its old place and PutBack returns it; all three share the
 * stored home and placement.
 */
#include "game/systems/Tutorial/TutorialButtonSystems.h"

#include "Scripts/Commands/UI.h"
#include "Scripts/Components/UI/CanvasComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/World.h"

#include <utility>

namespace Systems {

void BaseTutorialButtonSystem::InitSystem() {
    if (!Actor) return;
    selectorMonoComponent = Actor->TryGetComponent<TutorialSelectableObjectMonoComponent>();
    tutorialCursorAnimations = Actor->TryGetComponents<ITutorialAnimation>();
    if (selectorMonoComponent) selectorMonoComponent->ShowSelection(false);
    // A step can outlast a lobby, and the buttons of the next lobby have not heard it begin.
    isStepRunning = tutorial && tutorial->IsRunning(stage->TutorialId());
}

void BaseTutorialButtonSystem::CommandGlobalReact(const TutorialStageCommand& command) {
    if (command.Id != stage->TutorialId()) return;
    isStepRunning = command.Active;
    // Switched off at once, without waiting for the next update.
    if (!isStepRunning) Highlight(false);
}

void BaseTutorialButtonSystem::UpdateLocal() {
    const bool isPassing = tutorial && tutorial->IsPassing(stage->TutorialId());
    Highlight(isStepRunning && !isPassing && IsTaught() && CanBeFollowed());
    // Comes after Highlight, which may just have lifted the target or put it back.
    if (lifted && home) FollowHome();
}

// The button's own object is hidden while the tower is full, or while the button's block is dragged.
bool BaseTutorialButtonSystem::CanBeFollowed() const {
    // ButtonToPress uses the target unchecked, so these tests have to come first.
    if (!selectorMonoComponent || !selectorMonoComponent->IsActive() || !selectorMonoComponent->Target()) return false;
    const Button* const button = ButtonToPress();
    return !button || button->IsUsable();
}

const Button* BaseTutorialButtonSystem::ButtonToPress() const {
    return selectorMonoComponent->Target()->GetBelow<Button>();
}

void BaseTutorialButtonSystem::Highlight(bool isOn) {
    // Repeated calls must stop here: a second Lift would store the canvas as the target's home.
    if (std::exchange(isHighlighted, isOn) == isOn) return;
    if (!isOn)
        PutBack();
    else if (ButtonToPress())
        Lift();
    if (selectorMonoComponent) selectorMonoComponent->ShowSelection(isOn);
    SetPlaying(tutorialCursorAnimations, isOn);
}

void BaseTutorialButtonSystem::Lift() {
    Runhost::Actor* const canvas = FindAdditionalCanvas(*Owner->World, Identifiers::TutorialCanvas);
    // Without the canvas nothing is lifted or darkened, but the selection and the cursor still
    // show.
    if (!canvas) return;
    tutorialCanvasEntity = canvas->Entity();
    canvas->Command(ShowBlackOutCommand{true});
    lifted = selectorMonoComponent->Target();
    home = lifted->Parent();
    // Read before the parent changes, while the values are still relative to home.
    homePosition = lifted->GetTransform().LocalPosition();
    homeScale = lifted->GetTransform().LocalScale();
    lifted->SetParent(&canvas->Object(), Keep::LocalPlacement);
}

// On the canvas the target stays where it was, and as large.
void BaseTutorialButtonSystem::FollowHome() {
    Transform& target = lifted->GetTransform();
    target.SetPosition(home->GetTransform().ToWorld(homePosition));
    // Dividing by the canvas's scale cancels it out: a home scale of 1 under a parent scaled by 2,
    // on a canvas scaled by 4, gives 0.5 locally and 2 in the world, as before.
    target.SetLocalScale(homeScale * home->GetTransform().Scale() / target.Parent()->Scale());
}

void BaseTutorialButtonSystem::PutBack() {
    // The exchanges empty both handles, so another call, as from Dispose after the highlight went
    // off, finds nothing to do.
    if (Entity* const canvas = std::exchange(tutorialCanvasEntity, {}).Get())
        canvas->Command(ShowBlackOutCommand{false});
    SceneObject* const target = std::exchange(lifted, {}).get();
    if (!target) return;
    // The window closed while its button was lifted, so the button has nowhere to return to and
    // would stay on the canvas.
    if (!home) return target->Destroy();
    target->SetParent(home.get(), Keep::LocalPlacement);
    // FollowHome has overwritten the local values, so the stored ones are written back.
    target->GetTransform().SetLocalPosition(homePosition);
    target->GetTransform().SetLocalScale(homeScale);
}

bool TutorialWeaponBuyButtonSelectionSystem::IsTaught() const {
    return purchase->PurchaseId == Identifiers::AddSawWeaponToTowerBlock;
}

}   // namespace Systems
