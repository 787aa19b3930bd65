// A list of things with names. In data it is an object whose entries keep their order; what is read is added to what is
// there.
#pragma once

#include "foundation/Fields.h"

#include <algorithm>
#include <string_view>
#include <vector>

namespace engine {

template <class T> struct Named : std::vector<T> {
    const T* Find(std::string_view name) const {
        const auto found = std::ranges::find(*this, name, &T::name);
        return found == this->end() ? nullptr : &*found;
    }
};

}   // namespace engine

template <class T> struct foundation::ValueCodec<engine::Named<T>> {
    static void Read(const Json& json, engine::Named<T>& value, const Where& where) {
        if (!json.is_object()) where.Fail("must be an object");
        for (const auto& [name, entry] : json.items()) {
            auto place = std::ranges::find(value, name, &T::name);
            if (place == value.end()) {
                place = value.emplace(value.end());
                place->name = name;
            }
            ReadValue(entry, *place, Where(where, name));
        }
    }
    static Json Write(const engine::Named<T>& value) {
        Json json = Json::object();
        for (const T& entry : value) json[entry.name] = WriteValue(entry);
        return json;
    }
};
