#include "framework/core/serialization/CustomResolvers.h"

#include "framework/core/helpers/VOSKDebug.h"

namespace VOSKFramework::Core {

namespace {

constexpr std::size_t typeCodeSize = 4;

std::vector<const CustomResolverProviderBase*>& Providers() {
    static std::vector<const CustomResolverProviderBase*> providers;
    return providers;
}

foundation::ByteSpan ValueOf(foundation::ByteSpan data) {
    if (data.size() < typeCodeSize) throw std::out_of_range("a custom record is shorter than its type code");
    return data.subspan(typeCodeSize);
}

}   // namespace

CustomResolverProviderBase::CustomResolverProviderBase(std::string_view name)
    : Name(name), TypeCode(foundation::HashOfName(name)) {
    Providers().push_back(this);
}

const std::vector<const CustomResolverProviderBase*>& CustomResolverProviderBase::All() { return Providers(); }

std::int32_t CustomResolverProviderBase::TypeCodeOf(foundation::ByteSpan data) {
    std::uint32_t code = 0;
    for (std::size_t i = data.size() - ValueOf(data).size(); i-- > 0;) code = code << 8 | data[i];
    return static_cast<std::int32_t>(code);
}

void CustomResolverProviderBase::WriteTypeCode(foundation::Bytes& bytes) const {
    for (std::size_t i = 0; i < typeCodeSize; ++i) bytes.push_back(static_cast<std::uint8_t>(TypeCode >> 8 * i));
}

void CustomResolverProviderBase::ReadInto(ICustomResolved* object, foundation::ByteSpan data,
                                          std::string_view askedType) const {
    if (!object) return VOSKDebug::LogError("object is null");
    const bool fits = Serves(*object);
    Read(fits ? object : nullptr, ValueOf(data));
    if (!fits) LogWrongCast(Name, askedType);
}

}   // namespace VOSKFramework::Core
