// Designers lay out their JSON by hand, so a tool can't print it anew.
#pragma once

#include "foundation/FieldTable.h"

namespace Balance {

// Changes the text of a JSON object or list to mean `wanted`, and keeps every byte around the values that differ. An
// added element is laid out like the one before it. Fractions are compared and written as floats, as the game reads
// them.
std::string RewriteJson(std::string_view text, const foundation::Json& wanted);

}   // namespace Balance
