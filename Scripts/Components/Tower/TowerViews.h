// What systems of the tower need from the views of its parts.
#pragma once

#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"

#include <string_view>
#include <vector>

namespace Components {

// Where the column begins.
class BlockBottomPointMonoComponent final : public BehaviourOf<BlockBottomPointMonoComponent> {};
class BlockBottomPointMonoComponentProviderComponent final
    : public BaseProviderComponent<BlockBottomPointMonoComponent> {};

// The part of a block that the player can take in his hand. The outline stays behind and shows where it will land.
class TowerBlockViewMonoComponent final : public BehaviourOf<TowerBlockViewMonoComponent> {
public:
    static FieldTable Fields();
    void OnCreated() override;
    void OnStart() override;

    engine::SpriteRenderer& SpriteRenderer() const { return *towerBlockRenderer; }
    void SetSortingLayer(std::string_view layer, int order);
    void ShowSelection(bool show) {
        if (selectionObject) selectionObject->SetActive(show);
    }
    void ShowOutline(bool show) {
        if (towerBlockOutline) towerBlockOutline->SetActive(show);
    }
    void ResetToDefault();
    bool IsHeld() const { return selectionObject && selectionObject->IsActiveItself(); }

private:
    float looseness = 0;   // how far off the column's axis it may stand
    float tilt = 0;        // how many degrees it may lean
    foundation::Needed<Link<engine::SpriteRenderer>> towerBlockRenderer;
    Link<SceneObject> selectionObject, towerBlockOutline;   // the hero has none

    // As it was when it was created.
    glm::vec3 defaultLocalPosition{0}, defaultScale{1};
    int sortingLayer = 0, sortingOrder = 0;
};

// When the column sinks, the picture of a block follows it by falling, and lands with the squash that is set up on the
// same object. The block itself is in its new place at once.
class LandingMonoComponent final : public BehaviourOf<LandingMonoComponent> {
public:
    void OnStart() override;
    void OnLateFrame() override;
    int ExecutionOrder() const override { return 100; }   // after the column was laid out

private:
    float Ground() const;   // in the world

    glm::vec3 place{0};
    float ground = 0;
    float height = 0, speed = 0;   // above the ground, and downwards
};

class TowerWeaponViewMonoComponent final : public BehaviourOf<TowerWeaponViewMonoComponent> {
public:
    struct RendererAndOffset {
        static FieldTable Fields();
        foundation::Needed<Link<engine::Renderer>> Renderer;
        int SortingOrderOffset = 0;
    };

    static FieldTable Fields();
    void OnCreated() override;
    void SetSortingLayer(std::string_view layer, int order);
    void ResetToDefault();

private:
    struct SortingSettings {
        int SortingLayer, SortingOrder;
    };

    std::vector<RendererAndOffset> renderers;
    std::vector<SortingSettings> defaults;   // of each, as it was when it was created
};

}   // namespace Components
