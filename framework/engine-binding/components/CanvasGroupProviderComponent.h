#pragma once

#include "engine/ui/Canvas.h"
#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

class CanvasGroupProviderComponent final : public BaseProviderComponent<CanvasGroup> {};

}   // namespace Components
