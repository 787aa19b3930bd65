#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <glm/vec2.hpp>

#include <cstdint>
#include <vector>

namespace engine {
class InputAction;
class RectTransform;
}   // namespace engine

namespace Components {

/// [Input, UI] Tells whether the pointer is over the UI. The first answer of a frame holds for the whole frame.
class InputOverUIComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    void Init() override;

    bool InputOverUI(glm::vec2 screenPos);
    bool InputOverUI();   // at the position of the action named `inputIdentifier`; false without one

    InputIdentifier inputIdentifier;

private:
    std::vector<RectTransform*> raycastResults;
    bool isOverUI = false;
    std::int64_t frameCount = 0;
    const InputAction* inputAction = nullptr;
};

}   // namespace Components
