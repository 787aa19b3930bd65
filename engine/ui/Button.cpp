/*
 * Counts the pointers that hold a button down and turns a click into one of two events, depending
 * on whether the button or an active group at or above it is locked.
 */
#include "engine/ui/Button.h"

#include "engine/ui/Canvas.h"
#include "foundation/Fields.h"

namespace engine {

foundation::FieldTable Button::Fields() {
    return foundation::TableOf<foundation::Renamed<&Button::isInteractable, "interactable">>();
}

bool Button::IsUsable() const {
    if (!isInteractable) return false;
    for (const SceneObject* object = &Object(); object; object = object->Parent())
        if (const auto* group = object->Get<CanvasGroup>(); group && group->IsActive() && !group->isInteractable)
            return false;
    return true;
}

void Button::OnPointerDown(const PointerEvent&) {
    if (IsUsable()) ++pointersDown;
}

// Releases count even when the button has been locked meanwhile, or it would stay pressed. The
// test covers presses that were refused or reset by OnDisabled.
void Button::OnPointerUp(const PointerEvent&) {
    if (pointersDown > 0) --pointersDown;
}

void Button::OnClick() { (IsUsable() ? clicked : refused).InvokeGuarded(Object().NameInLog()); }

}   // namespace engine
