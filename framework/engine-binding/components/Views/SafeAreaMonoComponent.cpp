/*
 * When the component is created, anchors its rectangle to the safe area of the current canvas,
 * then sends a command if the entity manager is alive.
 */
#include "framework/engine-binding/components/Views/SafeAreaMonoComponent.h"

#include "engine/ui/Canvases.h"
#include "foundation/Fields.h"
#include "framework/core/EntityManager.h"

namespace Components {

FieldTable SafeAreaMonoComponent::Fields() { return foundation::TableOf<&SafeAreaMonoComponent::scaleWithSaveArea>(); }

void SafeAreaMonoComponent::OnCreated() {
    if (!scaleWithSaveArea) return;
    RefreshPanel(Canvases::Current().SafeArea());
    if (EntityManager::IsAlive()) EntityManager::Command(SaveAreaUpdatedCommand{});
}

void SafeAreaMonoComponent::RefreshPanel(const Bounds& safeArea) {
    const glm::vec2 picture = Canvases::Current().PictureSize();
    // Anchors are fractions of the picture: a safe area from x = 100 to 900 on a picture 1000 wide
    // gives 0.1 and 0.9.
    if (auto* const rectangle = RectTransform::Of(Object()))
        rectangle->SetAnchors(safeArea.min / picture, safeArea.max / picture);
}

}   // namespace Components
