// Puts the record of an ordinary component onto a fast entity.
#pragma once

#include "framework/core/Component.h"
#include "framework/core/FastEntity.h"
#include "framework/core/serialization/Resolving.h"

#include <memory>
#include <typeindex>
#include <unordered_map>

namespace VOSKFramework::Core {

class IAddComponentToFastEntity {
public:
    virtual ~IAddComponentToFastEntity() = default;
    virtual void AddComponentToFastEntity(BaseComponent& component, FastEntity fastEntity) const = 0;
};

// Resolver is both a fast component and the record of Component. A component of another type adds nothing.
template <class Component, IResolver<Component> Resolver>
class ComponentToResolver final : public IAddComponentToFastEntity {
public:
    void AddComponentToFastEntity(BaseComponent& component, FastEntity fastEntity) const override {
        if (auto* const source = dynamic_cast<Component*>(&component))
            fastEntity.AddComponent<Resolver>(Resolver().In(*source));
    }
};

class VOSKComponentToFastComponent {
public:
    static void AddComponentToFastEntity(BaseComponent& component, FastEntity fastEntity) {
        const auto found = componentToResolvers.find(typeid(component));
        if (found != componentToResolvers.end()) found->second->AddComponentToFastEntity(component, fastEntity);
    }

    // By component type. The game registers none.
    static inline std::unordered_map<std::type_index, std::unique_ptr<IAddComponentToFastEntity>> componentToResolvers;
};

}   // namespace VOSKFramework::Core
