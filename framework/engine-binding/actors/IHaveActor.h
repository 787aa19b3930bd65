// Components, systems and behaviours that list IHaveActor know the actor of their entity.
#pragma once

#include "engine/scene/Handle.h"
#include "framework/core/serialization/INotCore.h"
#include "framework/engine-binding/Names.h"

namespace VOSKFramework::Core {
class BaseSystem;
enum class Moment;
}   // namespace VOSKFramework::Core

namespace VOSKFramework::Runhost {

class Actor;

// Actor is set just before the Init of the component or system, and cleared on its removal.
class IHaveActor : public Core::INotCore {
public:
    engine::Handle<Runhost::Actor> Actor;

    static void Follow(Core::Moment moment, IHaveActor& self, Core::BaseSystem& system);
};

}   // namespace VOSKFramework::Runhost
