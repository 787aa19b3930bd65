// Checked access to what a node needs. If it is missing, an exception names it and ends the chain.
#pragma once

#include "framework/core/SingleOf.h"
#include "framework/core/World.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "game/strategies/graph/Node.h"

#include <stdexcept>
#include <string>

namespace Strategies {

template <class T> T& Require(T* object) {
    return object ? *object
                  : throw std::logic_error("there is no " + std::string(foundation::TypeName<T>()) + " to work on");
}

template <class T> T& ComponentOf(const Entity& entity) {
    T* const component = entity.GetComponent<T>();
    return component ? *component
                     : throw std::logic_error(entity.NameInLog() + " has no " + std::string(foundation::TypeName<T>()));
}

inline Transform& TransformOf(const Entity& entity) {
    return ComponentOf<RunhostTransformComponent>(entity).Transform();
}

}   // namespace Strategies
