#include "Scripts/Components/Presentation/FXComponents.h"

#include "foundation/Fields.h"

#include <algorithm>

template <> struct foundation::EnumNames<Components::ObjectsToEnable> {
    using enum Components::ObjectsToEnable;
    static constexpr std::pair<std::string_view, Components::ObjectsToEnable> names[] = {
        {"ParticlesOnly", ParticlesOnly},
        {"ParticlesAndAnimationClip", ParticlesAndAnimationClip},
        {"AnimationClipOnly", AnimationClipOnly}};
};

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable VisualFXHolderComponent::FXLink::Fields() {
    static constexpr FieldRow rows[] = {Field<&FXLink::fXIdentifier>(), Field<&FXLink::AssetReference>()};
    return rows;
}

FieldTable VisualFXHolderComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&VisualFXHolderComponent::fXLinks>()};
    return rows;
}

const Prefab* VisualFXHolderComponent::TryGetReferenceToFX(std::int32_t fxId) const {
    const auto found = std::ranges::find(fXLinks, fxId, &FXLink::fXIdentifier);
    return found == fXLinks.end() ? nullptr : found->AssetReference.get();
}

FieldTable FXComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&FXComponent::FxId>()};
    return rows;
}

FieldTable FxPointMonoComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&FxPointMonoComponent::fxIdentifier>()};
    return rows;
}

std::optional<glm::vec3> FxPointsProviderComponent::TryGetPointByFxId(std::int32_t fxId) const {
    for (const auto& point : Get())
        if (point && point->FxId() == fxId) return point->Position();
    return std::nullopt;
}

FieldTable EnableFxOnPoolingComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&EnableFxOnPoolingComponent::objectsToEnable>()};
    return rows;
}

void EnableFxOnPoolingComponent::OnCreated() {
    for (ParticleRenderer* const particles : Object().GetAllBelow<ParticleRenderer>(Search::ActiveOnly))
        particleSystems.emplace_back(particles);
    animationClip = Object().Get<ClipPlayer>();
}

void EnableFxOnPoolingComponent::StartOnPooling() {
    if (objectsToEnable != ObjectsToEnable::AnimationClipOnly)
        for (const auto& particles : particleSystems)
            if (particles) particles->Play();
    if (objectsToEnable != ObjectsToEnable::ParticlesOnly && animationClip) animationClip->Play();
}

void EnableFxOnPoolingComponent::Stop() {
    for (const auto& particles : particleSystems)
        if (particles) particles->Stop();
}

}   // namespace Components
