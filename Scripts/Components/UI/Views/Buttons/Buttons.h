// Buttons that need no system: they open or close a window, force a game state, or only hand out their parts.
#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/engine-binding/actors/IHaveActor.h"
#include "framework/engine-binding/containers/Identifiers.h"

namespace Components {

class ButtonWithTextMonoComponent final : public BehaviourOf<ButtonWithTextMonoComponent> {
public:
    static FieldTable Fields();
    engine::Button& Button() const { return *button; }
    engine::Text& Text() const { return *text; }

private:
    foundation::Needed<Link<engine::Button>> button;
    foundation::Needed<Link<engine::Text>> text;
};

// Shows a window when the button on the same object is clicked.
class OpenWindowButtonMonoComponent final : public BehaviourOf<OpenWindowButtonMonoComponent> {
public:
    static FieldTable Fields();
    void OnCreated() override;

private:
    foundation::Needed<UIIdentifier> identifier;
    foundation::Subscription click;
};

// Forces a game state when the button on the same object is clicked.
class SetGameStateMonoComponent final : public BehaviourOf<SetGameStateMonoComponent> {
public:
    static FieldTable Fields();
    void OnCreated() override;
    void SetGameState() const;

private:
    foundation::Needed<GameStateIdentifier> gameState;
    foundation::Subscription click;
};

// Closes its own window when the button on the same object is clicked. Unless an actor is handed to it, that is the
// nearest actor above.
class CloseButtonMonoComponent final : public BehaviourOf<CloseButtonMonoComponent>, public IHaveActor {
public:
    void OnCreated() override;

private:
    void CloseButtonReact();
    foundation::Subscription click;
};

// A comic's window finds its skip button here.
class SkipButtonMonoComponent final : public BehaviourOf<SkipButtonMonoComponent> {
public:
    static FieldTable Fields();
    Button& SkipButton() const { return *skipButton; }

private:
    foundation::Needed<Link<Button>> skipButton;
};

}   // namespace Components
