// Names flow one way: core -> Commands -> Components -> Systems. Each namespace sees those before it unqualified.
#pragma once

#include "foundation/FieldTable.h"
#include "foundation/Ref.h"

namespace VOSKFramework::Core {}

namespace Commands {}

namespace Components {
using namespace VOSKFramework::Core;
using namespace Commands;
using foundation::FieldTable;
using foundation::Ref;
namespace Core = VOSKFramework::Core;   // for a member with the name of its type: Core::Entity* Entity
}   // namespace Components

namespace Commands {
using namespace VOSKFramework::Core;
using foundation::Ref;
namespace Core = VOSKFramework::Core;
}   // namespace Commands

namespace Systems {
using namespace VOSKFramework::Core;
using namespace Components;
using namespace Commands;
using foundation::FieldTable;
using foundation::Ref;
namespace Core = VOSKFramework::Core;
}   // namespace Systems
