// Nodes, actions and predicates use the names of the engine, the framework and the game without qualification.
#pragma once

#include "framework/engine-binding/Names.h"

namespace Strategies {
using namespace engine;
using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Components;
using namespace Commands;
using foundation::FieldTable;
namespace Core = VOSKFramework::Core;   // for a member with the name of its type
namespace Runhost = VOSKFramework::Runhost;
}   // namespace Strategies

namespace Predicates {
using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Components;
using foundation::FieldTable;
}   // namespace Predicates
