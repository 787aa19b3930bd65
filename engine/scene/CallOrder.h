#pragma once

namespace engine {

class Behaviour;

// The order of hook calls: by execution order, then by place in the hierarchy, then by place on the object.
bool IsCalledEarlier(const Behaviour* a, const Behaviour* b);

}   // namespace engine
