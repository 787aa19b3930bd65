#pragma once

#include "engine/scene/SceneObject.h"

namespace VOSKFramework::Runhost {

// The base of a behaviour that works with another behaviour of its object:
//
//     class Blink final : public BehaviourOf<Blink, GetComponentBase<SpriteRenderer>> { ... };
template <class T> class GetComponentBase : public engine::Behaviour {
public:
    // Null if the object has no T. A T that is missing or destroyed is looked up again at each call.
    T* Get() {
        if (!component) component = Object().template Get<T>();
        return component.get();
    }

private:
    engine::Handle<T> component;
};

}   // namespace VOSKFramework::Runhost
