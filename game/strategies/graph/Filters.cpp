/*
 * Finds entities by component filter, and translates component types between names in JSON and
 * hashes in memory. A filter is a list of such names, each read and written by the codec for a
 * single type.
 */
#include "game/strategies/graph/Filters.h"

#include "framework/core/World.h"

namespace Strategies {

EntitiesFilter& EntitiesOf(const Entity& self, const FilterNode& filter) {
    return self.World->GetFilter(filter.Include, filter.Exclude);
}

}   // namespace Strategies

namespace foundation {

using Strategies::ComponentMask;
using VOSKFramework::Core::Filter;
using VOSKFramework::Core::TypesMap;

void ValueCodec<ComponentMask>::Read(const Json& json, ComponentMask& value, const Where& where) {
    const std::string name = detail::ReadText(json, where);
    value.typeHash = HashOfName(name);
    // A hash can be made from any text, so only this lookup catches a misspelt name.
    if (!TypesMap::GetComponentInfo(value)) where.Fail("names \"" + name + "\", which is no component");
}

Json ValueCodec<ComponentMask>::Write(const ComponentMask& value) {
    const auto* const type = TypesMap::GetComponentInfo(value);
    // An unregistered type is written as null.
    return type ? Json(type->Name) : Json();
}

void ValueCodec<Filter>::Read(const Json& json, Filter& value, const Where& where) {
    std::vector<ComponentMask> types;
    ReadValue(json, types, where);
    // Tested before the reset below, so value still holds its old content if this fails.
    if (types.size() > value.Masks.size()) where.Fail("can't have more than 7 components");
    value = {};
    for (const ComponentMask type : types) value.Add(type);
}

Json ValueCodec<Filter>::Write(const Filter& value) {
    Json names = Json::array();
    for (const std::int32_t type : value.Types()) names.push_back(WriteValue(ComponentMask{type}));
    return names;
}

}   // namespace foundation
