#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace engine {
class RectTransform;
}

namespace Components {

/// [VOSK, UI] The rectangle of a UI actor, for systems that place or measure a widget.
class RunhostRectTransformComponent final : public BaseComponent, public IHaveActor {
public:
    void Init() override;
    void Dispose() override { rectTransform = {}; }

    engine::RectTransform* RectTransform() const { return rectTransform.get(); }

private:
    Handle<engine::RectTransform> rectTransform;
};

}   // namespace Components
