/*
 * Builds the lookup tables between names and their hashes. One list, AssetNames.inc, is included
 * once per table, each time with a different row macro defined.
 */
#include "Scripts/VOSKGenerated/AssetNames.h"

#define ROW(name) {foundation::HashOfName(#name), #name},

const NameOfHash IdentifierToStringMap::IntToString = {
#define IDENTIFIER ROW
#include "Scripts/VOSKGenerated/AssetNames.inc"
};

const NameOfHash EntityContainersMap::EntityContainersIDtoString = {
#define CONTAINER ROW
#include "Scripts/VOSKGenerated/AssetNames.inc"
};

// This map runs the other way, from name to hash. Its keys are views of string literals, so they
// stay valid for the whole run.
const std::unordered_map<std::string_view, std::int32_t> AbilitiesMap::AbilitiesToIdentifiersMap = {
#define ABILITY(name) {#name, foundation::HashOfName(#name)},
#include "Scripts/VOSKGenerated/AssetNames.inc"
};

const NameOfHash StrategiesMap::StrategiesIDtoString = {
#define STRATEGY ROW
#include "Scripts/VOSKGenerated/AssetNames.inc"
};

std::string IdentifierToStringMap::NameOrNumber(std::int32_t identifier) {
    const auto found = IntToString.find(identifier);
    return found == IntToString.end() ? std::to_string(identifier) : std::string(found->second);
}
