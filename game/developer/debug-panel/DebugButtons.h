// What the buttons of the debug panel do.
#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/developer/Names.h"

namespace Developer {

// Runs when the Button on its own object is clicked.
class DebugAction : public Behaviour {
public:
    void OnCreated() override;

private:
    virtual void Run() = 0;
    Subscription click;
};

class AddGoldButtonTest final : public BehaviourOf<AddGoldButtonTest, DebugAction> {
    void Run() override;
};

// The running game keeps its state, and writes it again at its next save.
class DeleteSaveButtonTest final : public BehaviourOf<DeleteSaveButtonTest, DebugAction> {
    void Run() override;
};

// Resets the location.
class ReloadButtonTest final : public BehaviourOf<ReloadButtonTest, DebugAction> {
    void Run() override;
};

// Throws, to check that an exception reaches the crash reports.
class CrashTest final : public BehaviourOf<CrashTest, DebugAction> {
    void Run() override;
};

// Opens the debugger of the advertisement service.
class DebugPanelButtonTest final : public BehaviourOf<DebugPanelButtonTest, DebugAction> {
    void Run() override;
};

// Hides and shows the game's UI, for screenshots.
class HideUIButtonTest final : public BehaviourOf<HideUIButtonTest, DebugAction> {
public:
    static FieldTable Fields();

private:
    void Run() override;

    Link<CanvasGroup> canvasGroup;
    bool isHidden = false;
};

// Asks the tower to execute an ability.
class TestAbilityButton final : public BehaviourOf<TestAbilityButton> {
public:
    static FieldTable Fields();
    void OnCreated() override;

private:
    void ExecuteAbility() const;

    Link<Button> button;
    std::int32_t abilityIndex = 0;
    Subscription click;
};

}   // namespace Developer
