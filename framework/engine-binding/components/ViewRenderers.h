// Sprites, drawing order and layers of a view's objects.
#pragma once

#include "engine/physics/SurfaceEffector.h"
#include "engine/render/SpriteRenderer.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace VOSKFramework::Runhost {

class IHavePhysicsLayer {
public:
    virtual void SetPhysicsLayer(int layer) = 0;
};

class IHaveRendererSorting {
public:
    virtual void SetSortingOrder(int sortingOrder) = 0;
};

}   // namespace VOSKFramework::Runhost

namespace Components {

// A part of the view that changes with upgrades and effects.
class VisualSpriteRendererMonoComponent final : public BehaviourOf<VisualSpriteRendererMonoComponent> {
public:
    engine::SpriteRenderer* SpriteRenderer() const { return Object().Get<engine::SpriteRenderer>(); }
};
class VisualSpriteRenderersComponent final : public BasePartsProviderComponent<VisualSpriteRendererMonoComponent> {
public:
    void InitAfterView() override;   // switches them on
};

// The picture that stands for the whole view.
class ViewSpriteRendererMonoComponent final : public BehaviourOf<ViewSpriteRendererMonoComponent> {
public:
    engine::SpriteRenderer* SpriteRenderer() const { return Object().Get<engine::SpriteRenderer>(); }
};

class SortingTagMonoComponent final : public BehaviourOf<SortingTagMonoComponent>, public IHaveRendererSorting {
public:
    void SetSortingOrder(int sortingOrder) override;
};

class PhysicsLayerSetterMonoComponent final : public BehaviourOf<PhysicsLayerSetterMonoComponent>,
                                              public IHavePhysicsLayer {
public:
    void SetPhysicsLayer(int layer) override { Object().SetLayer(layer); }
};

// Its effector drives the mandatory layers and the unit's own.
class Effector2DPhysicsLayerSetterMonoComponent final : public BehaviourOf<Effector2DPhysicsLayerSetterMonoComponent>,
                                                        public IHavePhysicsLayer {
public:
    static FieldTable Fields();
    void SetPhysicsLayer(int layer) override;
    std::vector<Layer> mandatoryLayers;
};

class LayerSetterMonoComponent final : public BehaviourOf<LayerSetterMonoComponent> {
public:
    static FieldTable Fields();
    void OnEnabled() override { Object().SetLayer(layer); }
    Layer layer;
};

}   // namespace Components
