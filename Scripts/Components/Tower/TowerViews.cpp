/*
 * Moves and sorts the pictures of the tower's parts. Block and weapon views note their sorting
 * when they are created, take another through SetSortingLayer, and return to the first through
 * ResetToDefault, so creation must come before any reset. The landing part sits below a block
 * view, asks it whether the block is held, and otherwise lets the picture fall after its block.
 */
#include "Scripts/Components/Tower/TowerViews.h"

#include "engine/tween/TweenAnimation.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Random.h"

#include <algorithm>
#include <utility>

namespace Components {

// ---- blocks ----------------------------------------------------------------------------------------

FieldTable TowerBlockViewMonoComponent::Fields() {
    return foundation::TableOf<&TowerBlockViewMonoComponent::looseness, &TowerBlockViewMonoComponent::tilt,
                               &TowerBlockViewMonoComponent::towerBlockRenderer,
                               &TowerBlockViewMonoComponent::selectionObject,
                               &TowerBlockViewMonoComponent::towerBlockOutline>();
}

void TowerBlockViewMonoComponent::OnCreated() {
    defaultLocalPosition = GetTransform().LocalPosition();
    // The shift is at least half of the looseness, to either side: with 0.2 it lies between 0.1
    // and 0.2, so no block stands exactly on the axis.
    defaultLocalPosition.x +=
        foundation::Random::Range(0.5f, 1.0f) * (foundation::Random::Range(0, 2) ? looseness : -looseness);
    // The shifted position is the default, so a reset brings the block back to its own place and
    // not to the axis.
    GetTransform().SetLocalPosition(defaultLocalPosition);
    defaultScale = GetTransform().LocalScale();
    sortingLayer = towerBlockRenderer->SortingLayer();
    sortingOrder = towerBlockRenderer->SortingOrder();
    // IsHeld reads this object's state, so hiding it also marks the block as not held.
    ShowSelection(false);
    ShowOutline(false);
}

// The column has taken the block's height by now, which leaning would change.
void TowerBlockViewMonoComponent::OnStart() { GetTransform().Turn(foundation::Random::Range(-tilt, tilt)); }

void TowerBlockViewMonoComponent::SetSortingLayer(std::string_view layer, int order) {
    towerBlockRenderer->SetSortingLayer(layer);
    towerBlockRenderer->SetSortingOrder(order);
}

// The lean from OnStart is not undone here, so a block keeps it through a drag.
void TowerBlockViewMonoComponent::ResetToDefault() {
    GetTransform().SetLocalPosition(defaultLocalPosition);
    GetTransform().SetLocalScale(defaultScale);
    towerBlockRenderer->SetSortingLayer(sortingLayer);
    towerBlockRenderer->SetSortingOrder(sortingOrder);
    ShowSelection(false);
    ShowOutline(false);
}

void LandingMonoComponent::OnStart() {
    place = GetTransform().LocalPosition();
    // Gives the first frame a level to compare with; starting from 0 would look like a jump.
    ground = Ground();
}

// Uses the resting place and not the current position, so the picture's own fall does not change
// the result.
float LandingMonoComponent::Ground() const { return GetTransform().Parent()->ToWorld(place).y; }

void LandingMonoComponent::OnLateFrame() {
    constexpr float gravity = 40;
    // Positive when the block went down: from 5 to 3 gives 2. The level is stored before the test
    // for a held block, so moves in the hand are not taken for a fall after release.
    const float now = Ground(), sunk = std::exchange(ground, now) - now;
    const auto* const hand = Object().GetAbove<TowerBlockViewMonoComponent>();
    if (hand && hand->IsHeld()) return;
    // A rise counts as 0, so it carries the picture up with its block and leaves the height as it
    // was.
    height += std::max(sunk, 0.0f);
    if (height <= 0) return;
    const float seconds = foundation::Clock::DeltaTime();
    // Speed grows first and is then used: from rest, a frame of 0.1 seconds gives speed 4 and a
    // drop of 0.4.
    speed += gravity * seconds;
    height -= speed * seconds;
    if (height <= 0) {
        // Cuts off any overshoot below the ground and lets the next fall begin from rest.
        height = speed = 0;
        if (auto* const squash = Object().Get<TweenAnimation>()) squash->Get().Start();
    }
    GetTransform().SetLocalPosition(place + glm::vec3(0, height, 0));
}

// ---- weapons ---------------------------------------------------------------------------------------

FieldTable TowerWeaponViewMonoComponent::RendererAndOffset::Fields() {
    return foundation::TableOf<&RendererAndOffset::Renderer, &RendererAndOffset::SortingOrderOffset>();
}

FieldTable TowerWeaponViewMonoComponent::Fields() {
    return foundation::TableOf<&TowerWeaponViewMonoComponent::renderers>();
}

void TowerWeaponViewMonoComponent::OnCreated() {
    // Pushed in the order of the renderers, because ResetToDefault pairs the two lists by index.
    for (const auto& [renderer, offset] : renderers)
        defaults.push_back({renderer->SortingLayer(), renderer->SortingOrder()});
}

void TowerWeaponViewMonoComponent::SetSortingLayer(std::string_view layer, int order) {
    for (const auto& [renderer, offset] : renderers) {
        renderer->SetSortingLayer(layer);
        // The offsets keep the parts in order among themselves: with order 10, offsets 0 and 1
        // give 10 and 11.
        renderer->SetSortingOrder(order + offset);
    }
}

void TowerWeaponViewMonoComponent::ResetToDefault() {
    for (std::size_t i = 0; i < renderers.size(); ++i) {
        renderers[i].Renderer->SetSortingLayer(defaults[i].SortingLayer);
        renderers[i].Renderer->SetSortingOrder(defaults[i].SortingOrder);
    }
}

}   // namespace Components
