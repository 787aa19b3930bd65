// Checked access to a world's one component or system of a type, for code that cannot go on without it: if the world
// has none, an exception names the type. Code that can go on calls World::GetSingleComponent and tests the pointer.
#pragma once

#include "framework/core/EntityManager.h"

#include <concepts>
#include <stdexcept>
#include <string>

namespace VOSKFramework::Core {

namespace detail {
template <class T> T& FoundSingle(T* single) {
    return single ? *single : throw std::logic_error("the world has no " + std::string(foundation::TypeName<T>()));
}
}   // namespace detail

template <std::derived_from<BaseComponent> T> T& SingleOf(const World& world = EntityManager::Default()) {
    return detail::FoundSingle(world.GetSingleComponent<T>());
}

template <std::derived_from<BaseSystem> T> T& SingleOf(World& world = EntityManager::Default()) {
    return detail::FoundSingle(world.GetSingleSystem<T>());
}

}   // namespace VOSKFramework::Core
