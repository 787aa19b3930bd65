#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

/// [Resources, Visual] Marks the point of a view from which its coins fly.
class ResourceDropPointMonoComponent final : public BehaviourOf<ResourceDropPointMonoComponent> {};

/// [Resources, Provider] Gives reward flights the drop point of the entity's view.
class ResourceDropPointProviderComponent final : public BaseProviderComponent<ResourceDropPointMonoComponent> {};

}   // namespace Components
