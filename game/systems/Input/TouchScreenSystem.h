#pragma once

#include "foundation/Event.h"
#include "framework/core/System.h"
#include "framework/engine-binding/actors/IHaveActor.h"

#include <glm/vec2.hpp>

namespace Systems {

/// [Input, UI] Tells every world of the drags and zooms on the TouchScreen of its actor.
class TouchScreenSystem final : public SystemOf<TouchScreenSystem, BaseSystem, IHaveActor> {
public:
    void InitSystem() override;
    void Dispose() override;

private:
    static void DragProcessing(glm::vec2 startDrag, glm::vec2 delta);
    static void ZoomProcessing(float value);

    foundation::Subscription drags, zooms;
};

}   // namespace Systems
