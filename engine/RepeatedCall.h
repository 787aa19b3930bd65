#pragma once

#include "foundation/Event.h"

#include <functional>

namespace engine {

class Behaviour;

// Calls first after one interval of game time, and asks for the interval again before each round. It ends with the
// subscription or with the owner, whatever comes first.
foundation::Subscription CallRepeatedly(Behaviour& owner, std::function<float()> interval, std::function<void()> call);

}   // namespace engine
