/*
 * Restarts the particles and the clip of a pooled effect. OnCreated collects them once, and
 * StartOnPooling and Stop then work on those handles, so objects added later are not included.
 */
#include "Scripts/Components/Presentation/Views/Effects/EnableFxOnPoolingComponent.h"

#include "foundation/Fields.h"

template <> struct foundation::EnumNames<Components::ObjectsToEnable> {
    using enum Components::ObjectsToEnable;
    // An enumerator that is added to ObjectsToEnable needs a row here too.
    static constexpr std::pair<std::string_view, Components::ObjectsToEnable> names[] = {
        {"ParticlesOnly", ParticlesOnly},
        {"ParticlesAndAnimationClip", ParticlesAndAnimationClip},
        {"AnimationClipOnly", AnimationClipOnly}};
};

namespace Components {

FieldTable EnableFxOnPoolingComponent::Fields() {
    return foundation::TableOf<&EnableFxOnPoolingComponent::objectsToEnable>();
}

void EnableFxOnPoolingComponent::OnCreated() {
    // Particles that are inactive at this moment are left out for good, even if they are activated
    // later.
    for (ParticleRenderer* const particles : Object().GetAllBelow<ParticleRenderer>(Search::ActiveOnly))
        particleSystems.emplace_back(particles);
    animationClip = Object().Get<ClipPlayer>();
}

void EnableFxOnPoolingComponent::StartOnPooling() {
    // Both tests exclude the opposite case, so ParticlesAndAnimationClip passes both.
    if (objectsToEnable != ObjectsToEnable::AnimationClipOnly)
        for (const auto& particles : particleSystems)
            if (particles) particles->Play();
    if (objectsToEnable != ObjectsToEnable::ParticlesOnly && animationClip) animationClip->Play();
}

// Stops the particles whatever objectsToEnable says, and doesn't touch the clip.
void EnableFxOnPoolingComponent::Stop() {
    for (const auto& particles : particleSystems)
        if (particles) particles->Stop();
}

}   // namespace Components
