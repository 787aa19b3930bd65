#pragma once

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"

#include <stdexcept>
#include <string>

namespace VOSKFramework::Runhost {

// The collider on a marker's object. It is not cached, because a marker on an inactive object gets no OnCreated.
inline engine::Collider& NeededCollider(const engine::Behaviour& marker) {
    if (auto* const collider = marker.Object().Get<engine::Collider>()) return *collider;
    throw std::logic_error(std::string(marker.GetTypeRecord().name) + " needs a collider on its object");
}

}   // namespace VOSKFramework::Runhost
