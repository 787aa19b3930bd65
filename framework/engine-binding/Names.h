// Components, commands and systems know the names of the scene and of its binding as well.
#pragma once

#include "framework/core/Names.h"

namespace engine {}

namespace VOSKFramework::Runhost {
using namespace Core;
using namespace engine;
using foundation::FieldTable;
using foundation::Ref;
}   // namespace VOSKFramework::Runhost

namespace Components {
using namespace engine;
using namespace VOSKFramework::Runhost;
namespace Runhost = VOSKFramework::Runhost;   // for a member with the name of its type: Runhost::Actor* Actor
}   // namespace Components

namespace Commands {
using namespace engine;
using namespace VOSKFramework::Runhost;
namespace Runhost = VOSKFramework::Runhost;
}   // namespace Commands

namespace Systems {
using namespace engine;
using namespace VOSKFramework::Runhost;
namespace Runhost = VOSKFramework::Runhost;
}   // namespace Systems
