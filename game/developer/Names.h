// The developers' tools see all of the game. Nothing in the game depends on them.
#pragma once

#include "foundation/Event.h"
#include "foundation/Log.h"
#include "framework/engine-binding/Names.h"

namespace Developer {
using namespace Components;
using foundation::Log;
using foundation::Subscription;
}   // namespace Developer
