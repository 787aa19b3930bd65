// Custom records serve types that are neither components nor systems. A record names its own type: it is the type's
// hash in four bytes, low byte first, followed by one MessagePack value.
#pragma once

#include "foundation/MessagePack.h"
#include "foundation/Registry.h"
#include "framework/core/serialization/ICustomResolved.h"
#include "framework/core/serialization/Resolving.h"

#include <optional>

namespace VOSKFramework::Core {

// Converts the objects of one type. T is the type as the caller sees it; an object of another type is logged.
class CustomResolverProviderBase {
public:
    // Providers are static objects of the layer that declares their types. Each enters this list when it is
    // constructed.
    static const std::vector<const CustomResolverProviderBase*>& All();
    static std::int32_t TypeCodeOf(foundation::ByteSpan data);   // throws if the data has fewer than four bytes

    template <class T> std::optional<foundation::Bytes> Serialize(T& data) const {
        if (Serves(data)) return Write(data);
        LogWrongSerialization(Name, foundation::TypeName<T>());
        return std::nullopt;
    }

    template <class T> std::shared_ptr<T> Deserialize(foundation::ByteSpan data) const {
        const std::shared_ptr<ICustomResolved> object = Create();
        ReadInto(object.get(), data, foundation::TypeName<T>());
        auto asked = std::dynamic_pointer_cast<T>(object);
        if (!asked) LogWrongCast(Name, foundation::TypeName<T>());
        return asked;
    }

    template <class T> void DeserializeTo(T* obj, foundation::ByteSpan data) const {
        ReadInto(obj, data, foundation::TypeName<T>());
    }

    virtual const foundation::TypeRecord& Type() const = 0;

    const std::string_view Name;
    const std::int32_t TypeCode;

protected:
    explicit CustomResolverProviderBase(std::string_view name);
    ~CustomResolverProviderBase() = default;
    void WriteTypeCode(foundation::Bytes& bytes) const;

    virtual std::shared_ptr<ICustomResolved> Create() const = 0;
    virtual foundation::Bytes Write(ICustomResolved& object) const = 0;
    // Decodes the value behind the type code, and writes it into the object unless that is null.
    virtual void Read(ICustomResolved* object, foundation::ByteSpan value) const = 0;

private:
    bool Serves(const ICustomResolved& object) const { return object.GetTypeRecord().hash == TypeCode; }
    void ReadInto(ICustomResolved* object, foundation::ByteSpan data, std::string_view askedType) const;
};

}   // namespace VOSKFramework::Core
