// Takes the clicks on its rectangle and on whatever stands on it. One that can't be used takes them too, and is silent.
#pragma once

#include "engine/ui/Canvases.h"

namespace engine {

class Button final : public BehaviourOf<Button>, public PointerHandler {
public:
    bool isInteractable = true;
    foundation::Event<> clicked;

    bool IsUsable() const;   // no group around it is locked either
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
