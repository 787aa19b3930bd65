// The ids of the identifiers that code refers to: `Identifiers::BattleState`.
#pragma once

#include "foundation/TypeHash.h"

namespace Identifiers {

#define IDENTIFIER(name) inline constexpr std::int32_t name = foundation::HashOfName(#name);
#include "Scripts/VOSKGenerated/AssetNames.inc"

}   // namespace Identifiers
