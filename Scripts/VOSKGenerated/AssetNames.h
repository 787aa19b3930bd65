// Designer assets are known by the hashes of their names. Here are the hashes that code speaks of, and the way back to
// the names, for log lines and checks.
#pragma once

#include "foundation/TypeHash.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>

namespace Identifiers {

#define IDENTIFIER(name) inline constexpr std::int32_t name = foundation::HashOfName(#name);
#include "Scripts/VOSKGenerated/AssetNames.inc"

}  // namespace Identifiers

using NameOfHash = std::unordered_map<std::int32_t, std::string_view>;

struct IdentifierToStringMap {
    static const NameOfHash IntToString;
    static std::string NameOrNumber(std::int32_t identifier);   // for log lines: the number when there is no name
};

struct EntityContainersMap {
    static const NameOfHash EntityContainersIDtoString;
};

struct AbilitiesMap {
    static const std::unordered_map<std::string_view, std::int32_t> AbilitiesToIdentifiersMap;
};

struct StrategiesMap {
    static const NameOfHash StrategiesIDtoString;
};
