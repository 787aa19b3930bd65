// A container as plain component and system objects, for code that describes an entity without making one.
#pragma once

#include "framework/engine-binding/containers/EntityContainer.h"

namespace VOSKFramework::Runhost {

// Appends a copy of the blueprint's component, after removing the list's first component of that type.
void AddOrReplace(std::vector<foundation::Ref<Core::BaseComponent>>& source, const ComponentBluePrint& element);

struct UnpackContainer {
    explicit UnpackContainer(const EntityContainer& container);

    // Adds the objects to one uninitialised entity, skipping the types that it already has.
    void InitEntity(Core::Entity& entity) const;

    // The first component or system that is a T, or null.
    template <class T> T* GetComponent() const { return FirstOfType<T>(Components); }
    template <class T> T* GetSystem() const { return FirstOfType<T>(Systems); }

    std::vector<foundation::Ref<Core::BaseComponent>> Components;   // includes an ActorContainerID
    std::vector<foundation::Ref<Core::BaseSystem>> Systems;

private:
    template <class T> static T* FirstOfType(const auto& objects) {
        for (const auto& object : objects)
            if (T* const found = dynamic_cast<T*>(object.get())) return found;
        return nullptr;
    }
};

}   // namespace VOSKFramework::Runhost
