#pragma once

#include "framework/core/Component.h"
#include "framework/core/System.h"
#include "framework/core/serialization/EntityCoreContainer.h"
#include "framework/core/serialization/PackedRecords.h"

namespace VOSKFramework::Core {

// A packed entity as components and systems that have no owner yet. It can fill one entity.
class UnPackEntityResolver final : public IEntityContainer {
public:
    // Leaves out containers of unknown types. Throws if a list is absent or a component's data is bad.
    explicit UnPackEntityResolver(const EntityResolver& entityResolver);

    void Init(Entity& entity) const override;
    std::string ContainerID() const override;

    template <class T> T* TryGetComponent() const {   // the first that is a T, or null
        for (const auto& component : Components)
            if (auto* const found = dynamic_cast<T*>(component.get())) return found;
        return nullptr;
    }

    std::vector<foundation::Ref<BaseComponent>> Components;
    std::vector<foundation::Ref<BaseSystem>> Systems;
};

}   // namespace VOSKFramework::Core
