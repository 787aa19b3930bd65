#pragma once

#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

#include <string_view>

namespace Components {

// The part of a block's view that follows the pointer in a drag. The outline stays in the column and shows where the
// block will land.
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
    float looseness = 0;   // the largest random offset from the column's axis
    float tilt = 0;        // the largest random lean, in degrees
    foundation::Needed<Link<engine::SpriteRenderer>> towerBlockRenderer;
    Link<SceneObject> selectionObject, towerBlockOutline;   // the hero has none

    // The values at creation, restored after a drag.
    glm::vec3 defaultLocalPosition{0}, defaultScale{1};
    int sortingLayer = 0, sortingOrder = 0;
};

}   // namespace Components
