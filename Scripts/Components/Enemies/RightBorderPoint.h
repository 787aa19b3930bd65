/*
 * Declares an empty marker behaviour, and a provider component whose base is instantiated for that
 * marker's type.
 */
#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

class RightBorderPointMonoComponent final : public BehaviourOf<RightBorderPointMonoComponent> {};   // of a fortress
class RightBorderPointProviderComponent final : public BaseProviderComponent<RightBorderPointMonoComponent> {};

}   // namespace Components
