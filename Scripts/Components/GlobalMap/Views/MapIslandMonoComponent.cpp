/*
 * Shows one island of the map by switching its child objects on and off and by writing reveal
 * values into two materials, the island's own and that of its path. Init supplies the pictures and
 * the label and sets the path back to 0, so a state has to be applied after it. SetVisualState
 * runs the small setters together, so each switch is set whichever state came before. The particle
 * turns in an endless sequence held in particleSequence, which is killed before another one
 * starts.
 */
#include "Scripts/Components/GlobalMap/Views/MapIslandMonoComponent.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Fields.h"
#include "foundation/Random.h"

namespace Components {

namespace {

using foundation::Random;

Tween FullTurnEitherWay(SceneObject& object, float seconds) {
    const float degrees = Random::Range(0, 2) == 0 ? 360 : -360;
    const auto turn = [&object](float angle) { object.GetTransform().SetLocalEulerAngles({0, 0, angle}); };
    // A full circle ends at the angle where it began, so a looped turn shows no jump. The lambda
    // holds only a reference, so the tween must not outlast the object.
    return TweenValue(0.f, degrees, seconds, turn).SetEase(Ease::InOutSine).TieTo(object);
}

}   // namespace

FieldTable MapIslandMonoComponent::Fields() {
    using Self = MapIslandMonoComponent;
    return foundation::TableOf<&Self::islandIcon, &Self::labelText, &Self::centerIcon, &Self::glow, &Self::islandRect,
                               &Self::clouds, &Self::checkMarkIcon, &Self::heroIcon, &Self::path, &Self::particleIcon,
                               &Self::particleHolderTransform>();
}

void MapIslandMonoComponent::Init(Sprite* bwIcon, Sprite* colorIcon, std::string_view label, Sprite* particle) {
    MaterialCopy& material = islandIcon->OwnMaterial();
    material.SetTexture("_MainTex", bwIcon);
    material.SetTexture("_RevealTex", colorIcon);
    islandIcon->SetSprite(bwIcon);
    labelText->SetText(label);
    particleIcon->SetSprite(particle);
    path->Init();
}

void MapIslandMonoComponent::SetVisualState(std::int32_t style) {
    const bool isReached = style == Identifiers::Complete || style == Identifiers::Active;
    if (!isReached && style != Identifiers::Unlocked && style != Identifiers::Locked) return;

    ShowGlow(style == Identifiers::Active);
    ShowClouds(style == Identifiers::Locked);
    ShowCheckMark(isReached);
    SetCheckMark(style == Identifiers::Complete);
    // Active differs from Complete here: the island is already coloured, but its path stays at 0.
    SetPathRevealProgress(style == Identifiers::Complete ? 1 : 0);
    SetRevealProgress(isReached ? 1 : 0);
    particleHolderTransform->SetActive(isReached);
    if (isReached)
        AnimateParticle();
    else
        StopParticle();
}

void MapIslandMonoComponent::SetRevealProgress(float progress) {
    // The material's value is the share of the grey picture.
    islandIcon->OwnMaterial().SetFloat("_RevealProgress", 1 - progress);
}

void MapIslandMonoComponent::AnimateParticle() {
    StopParticle();
    const float orbitSeconds = Random::Range(6.f, 12.f);
    // The orbit's time is the upper bound, so the spin is not the longer of the two: an orbit of 8
    // seconds allows a spin of 3 to 8.
    const float spinSeconds = Random::Range(3.f, orbitSeconds);
    particleSequence = Sequence()
                           .Append(FullTurnEitherWay(*particleHolderTransform, orbitSeconds))
                           .Join(FullTurnEitherWay(particleIcon->Object(), spinSeconds))
                           .SetLoops(-1)
                           .TieTo(Object())
                           .Start();
}

}   // namespace Components
