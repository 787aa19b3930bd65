// The union tag of each component type that has one, by the type's name.
#pragma once

#include <map>
#include <string_view>

inline const std::map<std::string_view, int> unionTags{
#define UNION_TAG(tag, name) {#name, tag},
#include "Scripts/VOSKGenerated/UnionTags.inc"
#undef UNION_TAG
};
