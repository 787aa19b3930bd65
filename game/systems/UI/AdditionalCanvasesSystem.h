#pragma once

#include "Scripts/Components/UI/CanvasComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/updates/Updates.h"

namespace Systems {

// On the main canvas: announces it to the UI manager when the world starts.
class AdditionalCanvasesSystem final : public SystemOf<AdditionalCanvasesSystem, BaseSystem, IHaveActor, IGlobalStart> {
public:
    void GlobalStart() override { mainCanvas->GatherAdditionalCanvases(); }

private:
    Required<MainCanvasTagComponent> mainCanvas{this};
};

}   // namespace Systems
