/*
 * Builds the map's strip of islands and plays the travel from a won location to the next. Init and
 * InitForAnimation both go through BuildIslands, which fills the shared list of islands and places
 * the marker. PlayTravelAnimation takes the first three entries of that list as won, reached and
 * ahead, so InitForAnimation must come first, with a count of at least three. The travel is one
 * sequence, joined from small tweens that act on the marker and the islands, and it ends with a
 * command.
 */
#include "Scripts/Components/GlobalMap/Views/GlobalMapMonoComponent.h"

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"
#include "Scripts/Components/Locations/LocationInfoComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/scene/Scene.h"
#include "foundation/Fields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"

#include <algorithm>
#include <cmath>
#include <string>

namespace Components {

namespace {

// The lambda holds the transform by reference, so the transform must outlive the tween.
Tween Scaling(Transform& transform, glm::vec3 from, glm::vec3 to, float seconds, Ease ease) {
    return TweenValue(from, to, seconds, [&transform](glm::vec3 scale) { transform.SetLocalScale(scale); })
        .SetEase(ease);
}

// OutBack overshoots full size a little before it settles.
Tween PopUp(Transform& transform, float seconds) {
    return Scaling(transform, glm::vec3(0), glm::vec3(1), seconds, Ease::OutBack);
}

Tween RevealIsland(MapIslandMonoComponent& island, float seconds) {
    return Tween(seconds, [&island](float share) { island.SetRevealProgress(share); });
}

Tween RevealPath(MapIslandMonoComponent& island, float seconds) {
    return Tween(seconds, [&island](float share) { island.SetPathRevealProgress(share); });
}

}   // namespace

FieldTable GlobalMapMonoComponent::Fields() {
    using foundation::AtLeast;
    using Self = GlobalMapMonoComponent;
    // With islandsCount below 1, Init would build no current island, and the lookup in
    // BuildIslands would throw.
    return foundation::TableOf<&Self::leftIslandPrefab, &Self::rightIslandPrefab, &Self::contentHolder,
                               AtLeast<&Self::islandsCount, 1>, &Self::playerIcon, &Self::backButton,
                               AtLeast<&Self::duration, 0>, &Self::jumpPower, &Self::pathType, &Self::pathMode,
                               &Self::ease>();
}

// ---- building ---------------------------------------------------------------------------------------

void GlobalMapMonoComponent::Init() {
    // The map cannot be scrolled, so islands far behind are never seen. Their number comes from a save.
    constexpr int mostIslandsBehind = 20;
    const int progress = SingleOf<PlayerProgressComponent>().Value;
    // The end is exclusive: with progress 25 and islandsCount 3, locations 5 to 27 are built; with
    // progress 4 the strip starts at 0.
    BuildIslands(std::max(progress - mostIslandsBehind, 0), progress + islandsCount, progress);
}

void GlobalMapMonoComponent::InitForAnimation(int startLocation, int count) {
    // The start is also the current location, so it comes first in the list. Its check mark stays
    // hidden until CompleteIsland shows it.
    BuildIslands(startLocation, startLocation + count, startLocation).ShowCheckMark(false);
    playerIcon->SetActive(false);
    backButton->Object().SetActive(false);
}

// With current location 5, location 4 is complete, 5 active, 6 unlocked and 7 locked.
std::int32_t GlobalMapMonoComponent::GetStateForIsland(int currentLocation, int location) {
    if (location < currentLocation) return Identifiers::Complete;
    if (location == currentLocation) return Identifiers::Active;
    return location == currentLocation + 1 ? Identifiers::Unlocked : Identifiers::Locked;
}

// The current location must lie from first up to, but not including, end, or at() throws.
MapIslandMonoComponent& GlobalMapMonoComponent::BuildIslands(int first, int end, int current) {
    float height = 0, markerHeight = 0;
    for (int location = first; location < end; ++location) {
        MapIslandMonoComponent& island = AddIsland(location);
        island.SetVisualState(GetStateForIsland(current, location));
        if (location == current) markerHeight = height;
        height += island.Height() + contentHolder->Spacing();
    }
    contentHolder->SetSizeDelta({contentHolder->SizeDelta().x, height});
    // Shifts the strip by all that lies before the current island: two islands 300 high with a
    // spacing of 20 make 640.
    contentHolder->SetAnchoredPosition({contentHolder->AnchoredPosition().x, -markerHeight});

    // The marker is no part of the strip, so it takes its place after the scrolling.
    MapIslandMonoComponent& currentIsland = *islands.at(static_cast<std::size_t>(current - first));
    playerIcon->GetTransform().SetPosition({currentIsland.CenterPoint(), 0});
    return currentIsland;
}

MapIslandMonoComponent& GlobalMapMonoComponent::AddIsland(int location) {
    const auto& look = SingleOf<LocationInfoComponent>().GetLocationVisualConfig(location);
    // The side follows the location's number, not its index in the list, so an island keeps its
    // side wherever the strip starts.
    const Prefab& prefab = location % 2 == 0 ? *leftIslandPrefab : *rightIslandPrefab;
    auto& island = *Scene::Current().Instantiate(prefab, &contentHolder->Object()).Get<MapIslandMonoComponent>();
    const std::string label = std::to_string(location + 1) + ". " + look.LocationName;
    island.Init(look.BWIcon.get(), look.ColorIcon.get(), label, look.ParticleIcon.get());
    islands.push_back(&island);
    return island;
}

// ---- the travel -------------------------------------------------------------------------------------

void GlobalMapMonoComponent::PlayTravelAnimation() {
    MapIslandMonoComponent &won = *islands.at(0), &reached = *islands.at(1), &ahead = *islands.at(2);
    const std::vector<glm::vec3> path = won.PathPoints();
    // With a duration of 3 the travel takes 10.5 seconds: 2 to complete, 3 to walk, 1 to jump, 2.5
    // to reveal, 1.5 to unlock and 0.5 to close.
    const float third = duration / 3, half = duration / 2;
    constexpr float closingPause = 0.5f;

    playerIcon->GetTransform().SetPosition(path.front());
    reached.SetRevealProgress(0);
    Sequence()
        .Append(CompleteIsland(won, third))
        .Append(WalkPath(won, duration))
        .Append(Jump(path.back(), {reached.CenterPoint(), 0}, third))
        .Join(JumpScaling(third))
        .Append(RevealIsland(reached, half))
        .Append(RevealPath(reached, third))
        .Append(UnlockIsland(ahead, half))
        .Wait(closingPause)
        .Call([] { EntityManager::Command(Commands::GlobalMapAnimationCompleteCommand{}); })
        .TieTo(Object())
        .Start();
}

Sequence GlobalMapMonoComponent::CompleteIsland(MapIslandMonoComponent& island, float seconds) {
    return Sequence()
        .Call([this, &island] {
            // The marker makes room for the check mark, then pops up in its turn, so this part
            // lasts twice the given seconds.
            playerIcon->SetActive(false);
            island.SetCheckMark(true);
            island.ShowCheckMark(true);
        })
        .Append(PopUp(island.CenterIconTransform(), seconds))
        .Call([this] { playerIcon->SetActive(true); })
        .Append(PopUp(playerIcon->GetTransform(), seconds));
}

Sequence GlobalMapMonoComponent::WalkPath(MapIslandMonoComponent& island, float seconds) {
    const auto walk = [this, path = Path(island.PathPoints(), pathType)](float share) {
        Transform& marker = playerIcon->GetTransform();
        const glm::vec3 place = path.At(share), way = place - marker.Position();
        marker.SetPosition(place);
        // Without a step there is no direction, and atan2 of zeros would turn the marker to 0
        // degrees. A step of (1, 1) turns it to 45.
        if (pathMode == PathMode::Forward && way != glm::vec3(0))
            marker.SetEulerAngles({0, 0, glm::degrees(std::atan2(way.y, way.x))});
    };
    // The rotation is read while the sequence is being built, before the walk can turn the marker.
    const auto standUp = [this, upright = playerIcon->GetTransform().Rotation()] {
        playerIcon->GetTransform().SetRotation(upright);
    };
    // The same seconds and ease keep the path's reveal in step with the marker.
    return Sequence()
        .Append(Tween(seconds, walk).SetEase(ease))
        .Join(RevealPath(island, seconds).SetEase(ease))
        .Call(standUp);
}

Tween GlobalMapMonoComponent::Jump(glm::vec3 from, glm::vec3 to, float seconds) {
    const float height = jumpPower * GetTransform().Scale().y;   // world positions on a canvas are pixels
    return Tween(seconds,
                 [=, this](float share) { playerIcon->GetTransform().SetPosition(JumpAt(from, to, height, share)); });
}

// A quarter, a half and a quarter add up to the given seconds, so the stretching ends together
// with the jump it is joined to.
Sequence GlobalMapMonoComponent::JumpScaling(float seconds) {
    const glm::vec3 normal{1}, stretched{0.8f, 1.2f, 1};
    Transform& marker = playerIcon->GetTransform();
    return Sequence()
        .Append(Scaling(marker, normal, stretched, seconds / 4, Ease::InBack))
        .Wait(seconds / 2)
        .Append(Scaling(marker, stretched, normal, seconds / 4, Ease::OutBack));
}

// The travel's third island was built as locked, and changes state only once its cloud has faded.
Sequence GlobalMapMonoComponent::UnlockIsland(MapIslandMonoComponent& island, float seconds) {
    return Sequence()
        .Append(TweenValue(1.f, 0.f, seconds, [&island](float alpha) { island.SetCloudAlpha(alpha); }).SetEase(ease))
        .Call([&island] { island.SetVisualState(Identifiers::Unlocked); });
}

}   // namespace Components
