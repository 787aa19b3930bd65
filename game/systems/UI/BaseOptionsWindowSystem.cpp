/*
 * Wires the controls that the options windows share and sets the sound button from the stored
 * sound state. The clicks go through OnClick of the base window, so they do nothing once the
 * window hides. Sound changes and saving leave as commands through EntityManager, while a link is
 * looked up at the moment of its click.
 */
#include "game/systems/UI/BaseOptionsWindowSystem.h"

#include "Scripts/Commands/Services.h"
#include "Scripts/Commands/Sound.h"
#include "Scripts/Components/Sound/SoundComponents.h"
#include "Scripts/Components/UI/CredentialLinksHolderComponent.h"
#include "engine/Engine.h"
#include "framework/core/EntityManager.h"

namespace Systems {

namespace {

bool IsSoundOn() {
    const auto* const sound = EntityManager::GetSingleComponent<SoundVolumeComponent>();
    return sound && sound->IsSoundOn;
}

void ShowSound(OptionsView& options, bool isOn) {
    options.SoundButton().SetActive(isOn);
    options.SoundIconToggle().SetActive(isOn);
}

void ToggleSound(OptionsView& options) {
    // Flips the stored state, not what the button shows. Without a sound component the stored
    // state reads as off, so a click then asks for on.
    const bool isOn = !IsSoundOn();
    ShowSound(options, isOn);
    EntityManager::Command(UpdateSoundOptionsCommand{isOn});
}

// The pointer to member picks the link, so one function serves both pages; without the links
// component a click opens nothing.
void OpenPage(std::string (CredentialLinksHolderComponent::*link)() const) {
    if (const auto* const links = EntityManager::GetSingleComponent<CredentialLinksHolderComponent>())
        Engine::Current().OpenAddress((links->*link)());
}

}   // namespace

void BaseOptionsWindowSystem::InitOptions(OptionsView& options) {
    OnClick(options.CloseButton(), [this] { SaveAndClose(); });
    // The view is captured by reference, so it must live as long as the reaction can run.
    OnClick(options.SoundButton().Button(), [&options] { ToggleSound(options); });
    OnClick(options.SupportButton(), [] { OpenPage(&CredentialLinksHolderComponent::SupportLink); });
    OnClick(options.PrivacyPolicyButton(), [] { OpenPage(&CredentialLinksHolderComponent::PrivacyPolicyLink); });
    ShowSound(options, IsSoundOn());
}

void BaseOptionsWindowSystem::SaveAndClose() {
    EntityManager::Command(SaveCommand{});
    HideWindow();
}

}   // namespace Systems
