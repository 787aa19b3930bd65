#include "framework/core/serialization/ComponentResolver.h"

#include "foundation/PackedFields.h"
#include "framework/core/Entity.h"
#include "framework/core/serialization/Resolving.h"

namespace VOSKFramework::Core {

namespace {

// If `object` is null, these write the zero record, and only check the data.
foundation::Bytes Encode(const ComponentMaskAndIndex& type, const void* object) {
    foundation::Bytes data;
    foundation::PackWriter writer(data);
    foundation::PackFields(writer, object, type.Fields());
    return data;
}

void Decode(const ComponentMaskAndIndex& type, foundation::ByteSpan data, void* object) {
    const foundation::Where where{std::string(type.Name)};
    foundation::UnpackFields(foundation::PackedDocument(data, where).Root(), object, type.Fields(), where);
}

}   // namespace

ComponentRecord::ComponentRecord(const ComponentMaskAndIndex& type) : type(&type), data(Encode(type, nullptr)) {}

ComponentRecord::ComponentRecord(const ComponentMaskAndIndex& type, foundation::ByteSpan data)
    : type(&type), data(data.begin(), data.end()) {
    Decode(type, data, nullptr);
}

void ComponentRecord::In(BaseComponent& component) {
    BeforeSync(component);
    data = Encode(*type, Whole(component));
}

void ComponentRecord::Out(BaseComponent& component) const {
    Decode(*type, data, Whole(component));
    AfterSync(component);
}

void ComponentRecord::Out(Entity& entity) const {
    if (BaseComponent* const component = entity.GetComponent(type->TypeHashCode)) Out(*component);
}

void* ComponentRecord::Whole(BaseComponent& component) const {
    if (typeid(component) != *type->Class)
        throw std::logic_error("a record of " + std::string(type->Name) + " was given a component of another type");
    return dynamic_cast<void*>(&component);
}

}   // namespace VOSKFramework::Core
