// The parts of the lobby that a step of the tutorial points at, most of them buttons to press.
#pragma once

#include "Scripts/Commands/Tutorial.h"
#include "Scripts/Components/Tutorial/TutorialComponents.h"
#include "Scripts/Components/Tutorial/TutorialPlaceProviderComponent.h"
#include "Scripts/Components/Tutorial/Views/TutorialTargets.h"
#include "Scripts/Components/UI/LobbyComponents.h"
#include "engine/ui/Button.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"
#include "game/systems/Tutorial/TutorialAnimationsManagementSystem.h"

namespace Systems {

// While its step runs, highlights the target. If it has a button, lifts it above the black-out, too. The black-out
// takes every other touch, so it is on only while the button can be pressed: a price that the player cannot pay must
// not lock the game.
class BaseTutorialButtonSystem
    : public Reacting<BaseSystem, IHaveActor, IUpdatable, IReactGlobalCommand<TutorialStageCommand>> {
public:
    void InitSystem() final;
    void UpdateLocal() final;
    void CommandGlobalReact(const TutorialStageCommand& command) final;
    void Dispose() final { PutBack(); }

protected:
    virtual bool IsTaught() const = 0;   // whether the step is about this button

private:
    bool CanBeFollowed() const;
    const Button* ButtonToPress() const;   // null if the target holds none
    void Highlight(bool isOn);
    void Lift();
    void FollowHome();
    void PutBack();

    Required<TutorialStageTagComponent> stage{this};
    Single<TutorialAnimationsManagementSystem> tutorial{this};
    Handle<TutorialSelectableObjectMonoComponent> selectorMonoComponent;
    std::vector<Handle<ITutorialAnimation>> tutorialCursorAnimations;
    bool isStepRunning = false, isHighlighted = false;

    // Set while the target is lifted. The target then outlives a window that closes, so it has a handle of its own.
    AliveEntity tutorialCanvasEntity;
    Handle<SceneObject> lifted, home;
    glm::vec3 homePosition{0}, homeScale{1};   // local to `home`
};

class TutorialObjectSelectionSystem final : public SystemOf<TutorialObjectSelectionSystem, BaseTutorialButtonSystem> {
    bool IsTaught() const override { return true; }
};

// All buy-weapon buttons share one container, but the step is about the saw alone.
class TutorialWeaponBuyButtonSelectionSystem final
    : public SystemOf<TutorialWeaponBuyButtonSelectionSystem, BaseTutorialButtonSystem> {
    bool IsTaught() const override;

    Required<ModifiablePurchaseIDComponent> purchase{this};
};

}   // namespace Systems
