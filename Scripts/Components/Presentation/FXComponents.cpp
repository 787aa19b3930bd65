/*
 * Resolves effect identifiers to prefabs and to points on a view, and starts and stops the
 * particles and clip of a pooled effect. OnCreated gathers those parts once, and StartOnPooling
 * and Stop then work on the gathered handles, so OnCreated has to run first.
 */
#include "Scripts/Components/Presentation/FXComponents.h"

#include "foundation/Fields.h"

#include <algorithm>

// The names stand for the choices that StartOnPooling tests; a new choice needs a row here and a
// look at both of its conditions.
template <> struct foundation::EnumNames<Components::ObjectsToEnable> {
    using enum Components::ObjectsToEnable;
    static constexpr std::pair<std::string_view, Components::ObjectsToEnable> names[] = {
        {"ParticlesOnly", ParticlesOnly},
        {"ParticlesAndAnimationClip", ParticlesAndAnimationClip},
        {"AnimationClipOnly", AnimationClipOnly}};
};

namespace Components {

FieldTable VisualFXHolderComponent::FXLink::Fields() {
    return foundation::TableOf<&FXLink::fXIdentifier, &FXLink::AssetReference>();
}

FieldTable VisualFXHolderComponent::Fields() { return foundation::TableOf<&VisualFXHolderComponent::fXLinks>(); }

const Prefab* VisualFXHolderComponent::TryGetReferenceToFX(std::int32_t fxId) const {
    const auto found = std::ranges::find(fXLinks, fxId, &FXLink::fXIdentifier);
    return found == fXLinks.end() ? nullptr : found->AssetReference.get();
}

FieldTable FXComponent::Fields() { return foundation::TableOf<&FXComponent::FxId>(); }

FieldTable FxPointMonoComponent::Fields() { return foundation::TableOf<&FxPointMonoComponent::fxIdentifier>(); }

// Skips empty points and returns the first match's current position, or nullopt if no point has
// the identifier.
std::optional<glm::vec3> FxPointsProviderComponent::TryGetPointByFxId(std::int32_t fxId) const {
    for (const auto& point : Get())
        if (point && point->FxId() == fxId) return point->Position();
    return std::nullopt;
}

FieldTable EnableFxOnPoolingComponent::Fields() {
    return foundation::TableOf<&EnableFxOnPoolingComponent::objectsToEnable>();
}

// Particles added below the object later aren't picked up, as the list is filled only here.
void EnableFxOnPoolingComponent::OnCreated() {
    for (ParticleRenderer* const particles : Object().GetAllBelow<ParticleRenderer>(Search::ActiveOnly))
        particleSystems.emplace_back(particles);
    animationClip = Object().Get<ClipPlayer>();
}

// Each test excludes the one choice that leaves its part out, so ParticlesAndAnimationClip passes
// both and plays both. The clip is optional, and particle handles that have become empty are
// skipped.
void EnableFxOnPoolingComponent::StartOnPooling() {
    if (objectsToEnable != ObjectsToEnable::AnimationClipOnly)
        for (const auto& particles : particleSystems)
            if (particles) particles->Play();
    if (objectsToEnable != ObjectsToEnable::ParticlesOnly && animationClip) animationClip->Play();
}

// Goes through the particles whatever objectsToEnable says.
void EnableFxOnPoolingComponent::Stop() {
    for (const auto& particles : particleSystems)
        if (particles) particles->Stop();
}

}   // namespace Components
