// The packed records of all listed components by name, such as `TransformComponentResolver`, and their union.
#pragma once

#include "framework/core/serialization/ComponentResolver.h"

namespace Components {
#define COMPONENT(name) class name;
#include "Scripts/VOSKGenerated/Components.inc"
#undef COMPONENT
}   // namespace Components

namespace VOSKFramework::Core {

#define COMPONENT(name) using name##Resolver = ComponentResolver<Components::name>;
#include "Scripts/VOSKGenerated/Components.inc"
#undef COMPONENT

// A record of any type as the array [tag, record]. A type without a line in UnionTags.inc throws, as do bad bytes.
foundation::Bytes PackAsUnion(const ComponentRecord& record);
ComponentRecord UnpackUnion(foundation::ByteSpan bytes);

}   // namespace VOSKFramework::Core
