// The packed record of a component: the Keyed rows of its type's field table, held as MessagePack. A record is always
// valid for its type, so writing it into a component can't fail halfway.
#pragma once

#include "framework/core/serialization/PackedRecords.h"
#include "framework/core/types/TypesMap.h"

namespace VOSKFramework::Core {

class ComponentRecord : public IData {
public:
    explicit ComponentRecord(const ComponentMaskAndIndex& type);                     // with every member zero
    ComponentRecord(const ComponentMaskAndIndex& type, foundation::ByteSpan data);   // throws if the data doesn't fit

    // The component must be of the record's type. In runs its BeforeSync first, and Out its AfterSync last.
    void In(BaseComponent& component);
    void Out(BaseComponent& component) const;
    void Out(Entity& entity) const;   // into the entity's component of this type, if it has one

    const ComponentMaskAndIndex& Type() const { return *type; }
    const foundation::Bytes& Data() const { return data; }

private:
    void* Whole(BaseComponent& component) const;

    const ComponentMaskAndIndex* type;
    foundation::Bytes data;
};

// The record of one type. Scripts/VOSKGenerated/Resolvers.h has their names, such as `TransformComponentResolver`.
template <class T> class ComponentResolver : public ComponentRecord {
public:
    ComponentResolver() : ComponentRecord(TypesMap::GetComponentInfo<T>()) {}
    explicit ComponentResolver(foundation::ByteSpan data) : ComponentRecord(TypesMap::GetComponentInfo<T>(), data) {}

    ComponentResolver In(T& component) {
        ComponentRecord::In(component);
        return *this;
    }
};

}   // namespace VOSKFramework::Core
