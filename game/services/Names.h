// The publisher's advertisement and analytics layers are behaviours, and know the engine's names.
#pragma once

#include "foundation/Event.h"
#include "foundation/FieldTable.h"
#include "foundation/Log.h"

namespace engine {}

namespace Ostrel {
using namespace engine;
using foundation::Event;
using foundation::FieldTable;
using foundation::Log;
using foundation::Subscription;
}   // namespace Ostrel

namespace CorvaneAnalytics {
using namespace Ostrel;
}

namespace Dunefold {
using namespace Ostrel;
}
