// The mask of each component type by its name, as a constant: HMasks::AbilityTagComponent.
#pragma once

#include "foundation/TypeHash.h"
#include "framework/core/types/TypesMap.h"

namespace VOSKFramework::Core {

class HMasks {
    enum Place : std::int32_t {
#define COMPONENT(name) name##Place,
#include "Scripts/VOSKGenerated/Components.inc"
#undef COMPONENT
    };

public:
    static constexpr VOSKMask Dummy{999999, -9999999};   // matches no component type
#define COMPONENT(name) static constexpr VOSKMask name{name##Place + 1, foundation::HashOfName(#name)};
#include "Scripts/VOSKGenerated/Components.inc"
#undef COMPONENT

    template <class T> static VOSKMask GetMask() { return TypesMap::GetComponentInfo<T>().ComponentsMask(); }
};

}   // namespace VOSKFramework::Core
