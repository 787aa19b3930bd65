// The components of one type in one world, each in the slot of its entity. It grows only when one of its own slots is
// filled: a world has hundreds of these, and most stay small.
#pragma once

#include "framework/core/Component.h"

#include <cstddef>
#include <utility>
#include <vector>

namespace VOSKFramework::Core {

class ComponentProvider {
public:
    BaseComponent* Get(int slot) const {
        const auto place = static_cast<std::size_t>(slot);
        return place < components.size() ? components[place].get() : nullptr;
    }

    void Set(int slot, foundation::Ref<BaseComponent> component) {
        const auto place = static_cast<std::size_t>(slot);
        if (place >= components.size()) components.resize(place + 1);
        components[place] = std::move(component);
    }

    foundation::Ref<BaseComponent> Take(int slot) { return std::move(components[static_cast<std::size_t>(slot)]); }

    BaseComponent* WorldSingle = nullptr;   // the registered instance of a world-single type

private:
    std::vector<foundation::Ref<BaseComponent>> components;
};

}   // namespace VOSKFramework::Core
