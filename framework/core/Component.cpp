/*
 * Looks up a component's type hash and tests its liveness.
 */
#include "framework/core/Component.h"

#include "framework/core/Entity.h"
#include "framework/core/types/TypesMap.h"

namespace VOSKFramework::Core {

std::int32_t BaseComponent::GetTypeHashCode() const {
    // Null until Attach or the first call here sets it.
    if (!info) info = &TypesMap::GetComponentInfo(*this);
    return info->TypeHashCode;
}

// Owner outlasts removal, hence the flag.
bool IsAlive(const BaseComponent* component) { return component && component->isAttached && IsAlive(component->Owner); }

}   // namespace VOSKFramework::Core
