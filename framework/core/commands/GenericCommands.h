// Commands about components and other commands. Adding or removing a component tells nobody: whoever wants systems to
// hear of it says so right afterwards.
//
//     AddComponentReactLocal(entity.AddComponent<IsDeadTagComponent>());
#pragma once

#include "framework/core/World.h"

namespace VOSKFramework::Core {

/// [VOSK, Helpers, Global] we use this command when we need send universal context or build chain of commands, we can
/// send inside this command other command
template <class T> struct AfterCommand {
    T Value;
};

template <class T> struct AddComponentReactLocalCommand {
    T& Value;
};
template <class T> struct AddComponentReactGlobalCommand {
    T& Value;
};
template <class T> struct RemoveComponentReactLocalCommand {   // the component still names its owner
    T& Value;
};
template <class T> struct RemoveComponentReactGlobalCommand {
    T& Value;
};

template <class T> void AddComponentReactLocal(T& component) {
    component.Owner->Command(AddComponentReactLocalCommand<T>{component});
}
template <class T> void AddComponentReactGlobal(T& component) {
    component.Owner->World->Command(AddComponentReactGlobalCommand<T>{component});
}
template <class T> void RemoveComponentReactLocal(T& component) {
    component.Owner->Command(RemoveComponentReactLocalCommand<T>{component});
}
template <class T> void RemoveComponentReactGlobal(T& component) {
    component.Owner->World->Command(RemoveComponentReactGlobalCommand<T>{component});
}

// Commands for components that implement T, normally a shared interface. Nothing is sent for other components.
template <class T> struct ComponentReactByTypeCommand {
    T& Value;
};
template <class T> struct ComponentReactByTypeGlobalCommand {
    T& Value;
};
template <class T> struct RemoveComponentReactByTypeCommand {
    T& Value;
};
template <class T> struct RemoveComponentReactByTypeGlobalCommand {
    T& Value;
};

template <class T> void ComponentReactByTypeLocal(BaseComponent& component) {
    if (T* const match = dynamic_cast<T*>(&component)) component.Owner->Command(ComponentReactByTypeCommand<T>{*match});
}
template <class T> void ComponentReactByTypeGlobal(BaseComponent& component) {
    if (T* const match = dynamic_cast<T*>(&component))
        component.Owner->World->Command(ComponentReactByTypeGlobalCommand<T>{*match});
}
template <class T> void RemoveComponentReactByTypeLocal(BaseComponent& component) {
    if (T* const match = dynamic_cast<T*>(&component))
        component.Owner->Command(RemoveComponentReactByTypeCommand<T>{*match});
}
template <class T> void RemoveComponentReactByTypeGlobal(BaseComponent& component) {
    if (T* const match = dynamic_cast<T*>(&component))
        component.Owner->World->Command(RemoveComponentReactByTypeGlobalCommand<T>{*match});
}

}   // namespace VOSKFramework::Core
