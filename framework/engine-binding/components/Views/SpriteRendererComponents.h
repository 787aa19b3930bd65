// Markers for the sprites of a view, and their drawing order.
#pragma once

#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace VOSKFramework::Runhost {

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
/// [VOSK, Visual, Provider] All marked sprites of the view, for systems that hide or restyle them together.
class VisualSpriteRenderersComponent final : public BasePartsProviderComponent<VisualSpriteRendererMonoComponent> {
public:
    void InitAfterView() override;   // also enables the markers
};

// The picture that stands for the whole view.
class ViewSpriteRendererMonoComponent final : public BehaviourOf<ViewSpriteRendererMonoComponent> {
public:
    engine::SpriteRenderer* SpriteRenderer() const { return Object().Get<engine::SpriteRenderer>(); }
};

class SortingTagMonoComponent final : public BehaviourOf<SortingTagMonoComponent>, public IHaveRendererSorting {
public:
    static FieldTable Fields();
    void SetSortingOrder(int sortingOrder) override;

private:
    Link<SpriteRenderer> spriteRenderer;   // by default the one on its object
};

}   // namespace Components
