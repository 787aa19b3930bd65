#include "framework/core/System.h"

#include "foundation/Log.h"
#include "framework/core/Injected.h"
#include "framework/core/World.h"

#include <stdexcept>
#include <string>

namespace VOSKFramework::Core {

const foundation::Guid& BaseSystem::SystemGuid() const {
    if (guid.IsEmpty()) guid = foundation::Guid::New();   // generated lazily: few systems need one
    return guid;
}

void BaseSystem::FillFields() {
    for (auto* field = firstField; field; field = field->next) field->Fill(*Owner);
}

void BaseSystem::ReplaceInFields(const BaseComponent& replaced, BaseComponent& replacement) {
    for (auto* field = firstField; field; field = field->next)
        if (field->object.get() == &replaced) field->object = &replacement;
}

void BaseSystem::ClearFields() {
    for (auto* field = firstField; field; field = field->next) field->object = {};
}

void IReactEntity::Follow(Moment moment, IReactEntity& self, BaseSystem& system) {
    auto& listeners = system.Owner->World->entityListeners;
    if (moment == Moment::Register) listeners.Add(&self);
    if (moment == Moment::Unbind) listeners.RemoveFirst([&](const IReactEntity* other) { return other == &self; });
}

void InjectedField::Fill(Entity& owner) {
    if (source == Source::WorldSystem) {
        object = owner.World->SingleSystem(static_cast<const SystemInfo&>(type));
    } else {
        const auto& componentType = static_cast<const ComponentMaskAndIndex&>(type);
        if (source == Source::WorldComponent)
            object = owner.World->SingleComponent(componentType);
        else if (auto* const held = owner.Held(componentType))
            object = held;
        else
            object = &owner.Attach(componentType, nullptr);
    }
    if (!object) owner.World->ReportMissingSingle(system.GetInfo(), type);
}

void InjectedField::ThrowEmpty() const {
    throw std::logic_error(std::string(system.GetInfo().Name) + " has no " + std::string(type.Name));
}

}   // namespace VOSKFramework::Core
