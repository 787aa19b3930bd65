/*
 * Passes the frame time of the game clock on through ITimeProvider.
 */
#include "framework/core/components/TimeProviderComponent.h"

#include "foundation/Clock.h"

namespace Components {

float TimeProviderComponent::DeltaTime() const { return foundation::Clock::DeltaTime(); }

}   // namespace Components
