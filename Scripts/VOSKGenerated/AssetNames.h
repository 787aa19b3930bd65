// The ids of the identifiers and abilities that code refers to: `Identifiers::BattleState`.
#pragma once

#include "foundation/TypeHash.h"

namespace Identifiers {

#define IDENTIFIER(name) inline constexpr std::int32_t name = foundation::HashOfName(#name);
#define ABILITY IDENTIFIER
#include "Scripts/VOSKGenerated/AssetNames.inc"

}   // namespace Identifiers
