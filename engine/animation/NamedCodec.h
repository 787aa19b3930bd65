// Reads and writes a Named list. For the sources whose field tables hold one.
#pragma once

#include "engine/animation/Named.h"
#include "foundation/Fields.h"

template <class T> struct foundation::ValueCodec<engine::Named<T>> {
    static void Read(const Json& json, engine::Named<T>& value, const Where& where) {
        if (!json.is_object()) where.Fail("must be an object");
        for (const auto& [name, entry] : json.items()) {
            // An entry whose name is already there is read into that element, which keeps its
            // position; a new name goes to the end. So a skeleton can change an inherited bone
            // without moving it behind the bones it carries.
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
