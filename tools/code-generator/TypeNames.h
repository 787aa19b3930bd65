#pragma once

#include "tools/code-generator/TypeFacts.h"

namespace VOSKFramework::Core::Generator {

// Translates a type name as the C++ compiler spells it into the vocabulary of the generated texts:
// "std::vector<int>" becomes "List`1" with the argument "Int32".
TypeReference ParseTypeName(std::string_view spelled);

}   // namespace VOSKFramework::Core::Generator
