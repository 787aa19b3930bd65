/*
 * Casts a screen position against the current canvases at most once a frame and keeps the answer
 * for later calls in that frame.
 */
#include "Scripts/Components/Input/InputOverUIComponent.h"

#include "Scripts/Components/Input/InputComponents.h"
#include "engine/ui/Canvases.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "framework/core/Entity.h"

namespace Components {

FieldTable InputOverUIComponent::Fields() { return foundation::TableOf<&InputOverUIComponent::inputIdentifier>(); }

void InputOverUIComponent::Init() {
    // The action is looked up only here, so the owner needs its InputActionsComponent by now;
    // otherwise inputAction stays null.
    if (const auto* const actions = Owner->GetComponent<InputActionsComponent>())
        inputAction = actions->TryGetInputAction(Runhost::NameOfIdentifier(inputIdentifier));
}

bool InputOverUIComponent::InputOverUI(glm::vec2 screenPos) {
    // The position is not compared, so a second call with another point still gets the first
    // point's answer.
    if (frameCount == foundation::Clock::Frame()) return isOverUI;
    frameCount = foundation::Clock::Frame();
    raycastResults.clear();
    Canvases::Current().Raycast(screenPos, raycastResults);
    isOverUI = !raycastResults.empty();
    return isOverUI;
}

bool InputOverUIComponent::InputOverUI() { return inputAction && InputOverUI(inputAction->Value()); }

}   // namespace Components
