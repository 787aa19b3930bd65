// Handles clicks on its rectangle and its descendants. A locked button raises `refused` in place of `clicked`.
#pragma once

#include "engine/ui/Canvases.h"

namespace engine {

class Button final : public BehaviourOf<Button>, public PointerHandler {
public:
    bool isInteractable = true;
    foundation::Event<> clicked, refused;

    bool IsUsable() const;   // interactable, and not inside a locked CanvasGroup
    bool IsPressed() const { return pointersDown > 0; }

    void OnDisabled() override { pointersDown = 0; }
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;
    void OnClick() override;

    static foundation::FieldTable Fields();

private:
    int pointersDown = 0;
};

}   // namespace engine
