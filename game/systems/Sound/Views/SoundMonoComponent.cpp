/*
 * Turns events of the object's button, tween sequencer and skeleton into sound effects, and adds
 * sounds for showing and hiding. OnCreated subscribes to whichever of these components the object
 * has. The isShown flag links OnLateFrame with OnDisabled, so one showing gives one show effect
 * and one hide effect.
 */
#include "game/systems/Sound/Views/SoundMonoComponent.h"

#include "Scripts/Components/Presentation/Views/Motion/TweenSequencer.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/ui/Button.h"
#include "foundation/Fields.h"
#include "game/systems/Sound/PlayEffect.h"

#include <utility>

namespace Systems {

FieldTable SoundMonoComponent::ScenarioSound::Fields() {
    return foundation::TableOf<&ScenarioSound::ActionIdentifier, &ScenarioSound::Clip>();
}

FieldTable SoundMonoComponent::Fields() {
    using Self = SoundMonoComponent;
    return foundation::TableOf<&Self::onShow, &Self::onHide, &Self::onClick, &Self::onRefusal, &Self::onScenario>();
}

void SoundMonoComponent::OnCreated() {
    if (auto* const button = Object().Get<Button>()) {
        subscriptions.push_back(button->clicked.Subscribe([this] { PlayEffect(onClick.get()); }));
        subscriptions.push_back(button->refused.Subscribe([this] { PlayEffect(onRefusal.get()); }));
    }
    if (auto* const sequencer = Object().Get<TweenSequencer>())
        subscriptions.push_back(sequencer->played.Subscribe([this](std::int32_t id) { PlayScenarioSound(id); }));
    // The cast gives null when the event's object is not a SoundClip.
    if (auto* const skeleton = Object().Get<SkeletonAnimation>())
        subscriptions.push_back(skeleton->events.Subscribe(
            [](const AnimationEvent& event) { PlayEffect(dynamic_cast<const SoundClip*>(event.object)); }));
}

// An object that is hidden again before it is drawn, as when a pool is filled, stays silent.
void SoundMonoComponent::OnLateFrame() {
    // The exchange returns the old flag, so only the first late frame after a hiding plays the
    // effect.
    if (!std::exchange(isShown, true)) PlayEffect(onShow.get());
}

void SoundMonoComponent::OnDisabled() {
    if (std::exchange(isShown, false)) PlayEffect(onHide.get());
}

void SoundMonoComponent::PlayScenarioSound(std::int32_t action) const {
    // The loop does not stop at a match: two entries with the same action both play.
    for (const auto& [scenario, clip] : onScenario)
        if (scenario == action) PlayEffect(clip.get());
}

}   // namespace Systems
