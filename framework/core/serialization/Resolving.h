// What JSON, binary and custom resolvers have in common.
#pragma once

#include "foundation/Ref.h"

#include <concepts>
#include <string_view>

namespace VOSKFramework::Core {

// A record that holds what is kept of a Data. In fills the record and returns it; Out writes it back.
template <class Resolver, class Data>
concept IResolver = requires(Resolver record, Data& data) {
    { record.In(data) } -> std::convertible_to<Resolver>;
    record.Out(data);
};

// Run the object's serialization hook, if it has one.
void BeforeSync(foundation::Counted& object);
void AfterSync(foundation::Counted& object);

void LogWrongSerialization(std::string_view resolvedType, std::string_view askedType);
void LogWrongCast(std::string_view resolvedType, std::string_view askedType);

}   // namespace VOSKFramework::Core
