/*
 * Plays or stops the particles that were found below its object when it was created.
 */
#include "Scripts/Components/Presentation/Views/Effects/ParticleFxMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable ParticleFxMonoComponent::Fields() {
    return foundation::TableOf<&ParticleFxMonoComponent::animationEventIdentifier>();
}

void ParticleFxMonoComponent::OnCreated() {
    // The search runs once, so Play is cheap, but particles that are inactive now are never played
    // by this component.
    for (ParticleRenderer* const particles : Object().GetAllBelow<ParticleRenderer>(Search::ActiveOnly))
        particleSystems.emplace_back(particles);
}

void ParticleFxMonoComponent::Play(bool enable) {
    for (const auto& particles : particleSystems)
        if (particles) enable ? particles->Play() : particles->Stop();
}

}   // namespace Components
