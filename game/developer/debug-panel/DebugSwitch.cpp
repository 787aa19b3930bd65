/*
 * Reveals the debug button after repeated taps and lets it turn the debug switch on and off. The
 * switch itself is the DebugTagComponent on the player: InvisibleButton adds or removes it, and
 * DebugButton reads it each frame to show or hide its object.
 */
#include "game/developer/debug-panel/DebugSwitch.h"

#include "foundation/Fields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/components/SharedComponents.h"
#include "game/developer/debug-panel/DebugTagComponent.h"

namespace Developer {

namespace {

constexpr int tapsToReveal = 10;

// IsAlive comes first, so no component is looked up without a living manager.
bool IsSwitchOn() { return EntityManager::IsAlive() && EntityManager::GetSingleComponent<DebugTagComponent>(); }

}   // namespace

FieldTable InvisibleButton::Fields() {
    return foundation::TableOf<&InvisibleButton::invisibleButton, &InvisibleButton::debugButton>();
}

void InvisibleButton::OnStart() {
    menuVisible = IsSwitchOn();
    debugButton->Object().SetActive(menuVisible);
}

void InvisibleButton::OnEnabled() {
    invisibleClick = invisibleButton->clicked.Subscribe([this] { OnInvisibleClick(); });
    debugClick = debugButton->clicked.Subscribe([this] { ToggleMenu(); });
}

void InvisibleButton::OnDisabled() {
    invisibleClick.End();
    debugClick.End();
    // Taps don't add up across a disabling.
    clickCount = 0;
}

void InvisibleButton::OnInvisibleClick() {
    // Taps one to nine return here; the tenth goes on.
    if (++clickCount < tapsToReveal) return;
    debugButton->Object().SetActive(true);
    clickCount = 0;
}

void InvisibleButton::ToggleMenu() {
    Entity* const player = EntityManager::Default().GetEntityBySingleComponent<PlayerTagComponent>();
    // Leaving before the flip keeps menuVisible in step with the tag.
    if (!player) return;
    menuVisible = !menuVisible;
    if (menuVisible)
        player->GetOrAddComponent<DebugTagComponent>();
    else
        player->RemoveComponent<DebugTagComponent>();
}

FieldTable DebugButton::Fields() { return foundation::TableOf<&DebugButton::debugButton>(); }

void DebugButton::OnFrame() { debugButton->SetActive(IsSwitchOn()); }

}   // namespace Developer
