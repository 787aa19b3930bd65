#pragma once

#include "tools/code-generator/CodeGenerator.h"

namespace VOSKFramework::Core::Generator {

// Every text of the generator for these types, each named by its path in the output folder.
std::vector<NamedText> GeneratedFiles(Types types);

}   // namespace VOSKFramework::Core::Generator
