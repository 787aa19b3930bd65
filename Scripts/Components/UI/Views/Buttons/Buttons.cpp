/*
 * Small behaviours that turn a click into a command, or give other code access to their parts.
 * Opening a window and forcing a state go through the EntityManager, while closing goes to one
 * actor, that of the window. Each clicking behaviour subscribes in OnCreated and holds the
 * subscription in its click member.
 */
#include "Scripts/Components/UI/Views/Buttons/Buttons.h"

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/UI.h"
#include "foundation/Fields.h"
#include "framework/core/EntityManager.h"
#include "framework/engine-binding/actors/Actor.h"

#include <stdexcept>

namespace Components {

namespace {

// Throws rather than returning null, so a wrongly built object fails when it is created and not
// silently at the first click.
Button& ButtonOn(const SceneObject& object) {
    if (Button* const button = object.Get<Button>()) return *button;
    throw std::logic_error("needs a Button on the same object");
}

}   // namespace

FieldTable ButtonWithTextMonoComponent::Fields() {
    return foundation::TableOf<&ButtonWithTextMonoComponent::button, &ButtonWithTextMonoComponent::text>();
}

FieldTable OpenWindowButtonMonoComponent::Fields() {
    return foundation::TableOf<&OpenWindowButtonMonoComponent::identifier>();
}

void OpenWindowButtonMonoComponent::OnCreated() {
    click =
        ButtonOn(Object()).clicked.Subscribe([this] { EntityManager::Command(Commands::ShowUICommand{identifier}); });
}

FieldTable SetGameStateMonoComponent::Fields() { return foundation::TableOf<&SetGameStateMonoComponent::gameState>(); }

void SetGameStateMonoComponent::OnCreated() {
    click = ButtonOn(Object()).clicked.Subscribe([this] { SetGameState(); });
}

void SetGameStateMonoComponent::SetGameState() const {
    EntityManager::Command(Commands::ForceGameStateTransitionGlobalCommand{gameState});
}

void CloseButtonMonoComponent::OnCreated() {
    click = ButtonOn(Object()).clicked.Subscribe([this] { CloseButtonReact(); });
}

// The actor is looked up at the first click and then kept. One that was handed over earlier takes
// precedence, and if none is found the click does nothing.
void CloseButtonMonoComponent::CloseButtonReact() {
    if (!Actor) Actor = Object().GetAbove<Runhost::Actor>();
    if (Actor) Actor->Command(Commands::HideUICommand{});
}

FieldTable SkipButtonMonoComponent::Fields() { return foundation::TableOf<&SkipButtonMonoComponent::skipButton>(); }

}   // namespace Components
