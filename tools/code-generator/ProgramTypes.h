#pragma once

#include "tools/code-generator/TypeFacts.h"

namespace VOSKFramework::Core::Generator {

// The facts of the game's own types, in this order: components and systems as they are listed, commands by name,
// predicates by name, and the other documented types. Systems are bound to learn their commands, so an EntityManager
// must exist.
Types ProgramTypes();

}   // namespace VOSKFramework::Core::Generator
