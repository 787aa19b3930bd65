#pragma once

namespace foundation {
struct TypeRecord;
}

namespace VOSKFramework::Core {

// The base of all types that may have a custom record (CustomResolvers.h).
class ICustomResolved {
public:
    virtual ~ICustomResolved() = default;
    virtual const foundation::TypeRecord& GetTypeRecord() const = 0;
};

}   // namespace VOSKFramework::Core
