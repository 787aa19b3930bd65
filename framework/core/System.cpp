/*
 * Walks the injected fields of a system to fill, swap or empty them, and enters entity listeners
 * in their world. The fields form a linked list that starts at `firstField` and that each one
 * joins in its constructor, so those of base classes come first. `Owner` and its world must be set
 * before the fields are filled.
 */
#include "framework/core/System.h"

#include "foundation/Log.h"
#include "framework/core/Injected.h"
#include "framework/core/World.h"

#include <stdexcept>
#include <string>

namespace VOSKFramework::Core {

namespace {

// Searches depth first: a row's own flag counts before the table of its base, and null means that
// neither has a needed field.
const foundation::FieldRow* FirstNeeded(foundation::FieldTable fields) {
    for (const foundation::FieldRow& row : fields) {
        if (row.isNeeded) return &row;
        if (const auto* const inherited = row.base ? FirstNeeded(row.base()) : nullptr) return inherited;
    }
    return nullptr;
}

// A blank component can't stand in for one with a field that only the container can fill.
void ReportIfNeeded(const Entity& owner, const BaseSystem& system, const ComponentMaskAndIndex& added) {
    const foundation::FieldRow* const field = FirstNeeded(added.Fields());
    if (!field || owner.GetContainerIndex() == 0) return;
    foundation::Log::Error("containers/" + std::string(owner.ContainerID()) + ".json lacks " + std::string(added.Name) +
                           ", whose \"" + std::string(field->name) + "\" " + std::string(system.GetInfo().Name) +
                           " needs");
}

}   // namespace

const foundation::Guid& BaseSystem::SystemGuid() const {
    if (guid.IsEmpty()) guid = foundation::Guid::New();   // generated lazily: few systems need one
    return guid;
}

void BaseSystem::FillFields() {
    for (auto* field = firstField; field; field = field->next) field->Fill(*Owner);
}

void BaseSystem::ReplaceInFields(const BaseComponent& replaced, BaseComponent& replacement) {
    // The walk goes on after a hit, since two fields may hold the same component.
    for (auto* field = firstField; field; field = field->next)
        if (field->object.get() == &replaced) field->object = &replacement;
}

void BaseSystem::ClearFields() {
    for (auto* field = firstField; field; field = field->next) field->object = {};
}

void IReactEntity::Follow(Moment moment, IReactEntity& self, BaseSystem& system) {
    if (moment == Moment::Register || moment == Moment::Unbind)
        system.Owner->World->AddEntityListener(self, moment == Moment::Register);
}

void InjectedField::Fill(Entity& owner) {
    if (source == Source::WorldSystem) {
        object = owner.World->SingleSystem(type.TypeHashCode, [](const BaseSystem& other, std::int32_t typeHash) {
            return other.GetTypeHashCode() == typeHash;
        });
    } else {
        // The cast holds because `Required` and the component form of `Single` both pass a
        // component's info to the constructor.
        const auto& componentType = static_cast<const ComponentMaskAndIndex&>(type);
        if (source == Source::WorldComponent) {
            object = owner.World->SingleComponent(componentType);
        } else if (auto* const held = owner.Held(componentType)) {
            object = held;
        } else {
            ReportIfNeeded(owner, system, componentType);
            object = &owner.Attach(componentType, nullptr);
        }
    }
    // Only a `Single` can still be empty here, as the owner's branch has attached what was
    // lacking.
    if (!object) owner.World->ReportMissingSingle(system.GetInfo(), type);
}

void InjectedField::ThrowEmpty() const {
    throw std::logic_error(std::string(system.GetInfo().Name) + " has no " + std::string(type.Name));
}

}   // namespace VOSKFramework::Core
