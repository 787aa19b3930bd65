#pragma once

#include "engine/ui/Canvas.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

/// [VOSK, UI, Provider] The canvas group on the actor's own object, for fading a whole widget.
class CanvasGroupProviderComponent final : public ActorPartProviderComponent<CanvasGroup, LookIn::OwnObject> {};

}   // namespace Components
