// Types of one family that data names: behaviours, predicates, strategy nodes.
//
// A class joins its family by its declaration alone:
//
//     class Wheel final : public Listed<Wheel, Behaviour> { ... };
//
// The registry then makes it by name and knows its fields. Object files with listed classes must be linked whole
// (CMake OBJECT libraries), or the linker drops those that nothing calls.
#pragma once

#include "foundation/FieldTable.h"
#include "foundation/TypeHash.h"

#include <string_view>
#include <unordered_map>

namespace foundation {

struct TypeRecord {
    std::string_view name;
    std::int32_t hash = 0;
    void* (*create)() = nullptr;   // a new object, as a pointer to the family's base
    FieldTable (*fields)() = nullptr;
    void* (*whole)(void* base) = nullptr;   // from the family's base to the object that the fields belong to
};

template <class Family> class Registry {
public:
    static const TypeRecord* Find(std::string_view name) { return Find(HashOfName(name)); }
    static const TypeRecord* Find(std::int32_t hash) {
        const auto found = Records().find(hash);
        return found == Records().end() ? nullptr : &found->second;
    }
    static const std::unordered_map<std::int32_t, TypeRecord>& All() { return Records(); }

    template <class T> static bool Add() {
        const TypeRecord record{TypeName<T>(), typeHash<T>, []() -> void* { return static_cast<Family*>(new T); },
                                &FieldsOf<T>,
                                [](void* base) -> void* { return static_cast<T*>(static_cast<Family*>(base)); }};
        if (const auto [place, isNew] = Records().emplace(record.hash, record); !isNew)
            throw std::logic_error("two types of one family share a hash: " + std::string(place->second.name) +
                                   " and " + std::string(record.name));
        return true;
    }

private:
    static std::unordered_map<std::int32_t, TypeRecord>& Records() {
        static std::unordered_map<std::int32_t, TypeRecord> records;
        return records;
    }
};

// Stands between a class and its base, and adds the class to the family's registry before main begins.
template <class Self, class Family, class Base = Family> class Listed : public Base {
public:
    using Base::Base;
    const TypeRecord& GetTypeRecord() const override { return *record; }

private:
    static inline const TypeRecord* const record = [] {
        Registry<Family>::template Add<Self>();
        return Registry<Family>::Find(typeHash<Self>);
    }();
    template <const TypeRecord* const*> struct Needed;
    using ForceRecord = Needed<&record>;   // naming its address makes the compiler build the record for every class
};

}   // namespace foundation
