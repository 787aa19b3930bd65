#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/IHaveActor.h"

namespace Components {

// The entity's view goes back to its pool when the entity ends.
class PoolableTagComponent final : public BaseComponent {};

class PoolableViewsProviderComponent final : public BaseComponent, public IHaveActor {};

}  // namespace Components
