/*
 * Ties a scene marker for the start of reward flights to a provider that entities can carry.
 */
#pragma once

#include "framework/engine-binding/actors/BaseProviderComponent.h"

namespace Components {

class ResourceDropPointMonoComponent final : public BehaviourOf<ResourceDropPointMonoComponent> {
};   // rewards fly from here
class ResourceDropPointProviderComponent final : public BaseProviderComponent<ResourceDropPointMonoComponent> {};

}   // namespace Components
