// Designer assets are known by the hashes of their names. These maps give the names back, for log lines and checks.
#pragma once

#include "foundation/TypeHash.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>

#define ROW(name) {foundation::HashOfName(#name), #name},

namespace IdentifierToStringMap {

inline const std::unordered_map<std::int32_t, std::string_view> IntToString = {
#define IDENTIFIER ROW
#include "Scripts/VOSKGenerated/AssetNames.inc"
};

inline std::string NameOrNumber(std::int32_t identifier) {
    const auto found = IntToString.find(identifier);
    return found == IntToString.end() ? std::to_string(identifier) : std::string(found->second);
}

}   // namespace IdentifierToStringMap

namespace EntityContainersMap {
inline const std::unordered_map<std::int32_t, std::string_view> EntityContainersIDtoString = {
#define CONTAINER ROW
#include "Scripts/VOSKGenerated/AssetNames.inc"
};
}   // namespace EntityContainersMap

namespace AbilitiesMap {
inline const std::unordered_map<std::string_view, std::int32_t> AbilitiesToIdentifiersMap = {
#define ABILITY(name) {#name, foundation::HashOfName(#name)},
#include "Scripts/VOSKGenerated/AssetNames.inc"
};
}   // namespace AbilitiesMap

namespace StrategiesMap {
inline const std::unordered_map<std::int32_t, std::string_view> StrategiesIDtoString = {
#define STRATEGY ROW
#include "Scripts/VOSKGenerated/AssetNames.inc"
};
}   // namespace StrategiesMap

#undef ROW
