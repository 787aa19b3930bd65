// What a header needs to declare a field table or a codec. JSON is only forward-declared here: a source that builds a
// table or handles JSON includes foundation/Fields.h.
#pragma once

#include <nlohmann/json_fwd.hpp>

#include <concepts>
#include <cstddef>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <typeinfo>
#include <utility>

namespace foundation {

using Json = nlohmann::ordered_json;

// The path from a file down to the value being read. It lives on the stack and is formatted only for an error.
class Where {
public:
    explicit Where(std::string root) : file(std::move(root)) {}
    Where(const Where& parent, std::string_view field) : parent(&parent), name(field) {}
    Where(const Where& parent, std::size_t index) : parent(&parent), index(index) {}

    std::string Text() const;   // `Player.json: PlayerGoldComponent.levels[2]`
    [[noreturn]] void Fail(std::string_view what) const;

private:
    const Where* parent = nullptr;
    std::string file;   // only the first step has a file
    std::string_view name;
    std::size_t index = 0;
};

struct DataError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// How values of one type are read, written and copied.
struct Codec {
    void (*Read)(const Json& json, void* value, const Where& where);
    Json (*Write)(const void* value);
    void (*Copy)(const void* from, void* to);
};

struct FieldRow;
struct CalledMember;
struct PackedMember;
struct SavedMember;
using FieldTable = std::span<const FieldRow>;

struct FieldRow {
    std::string_view name;
    const Codec* codec = nullptr;                                      // null for a member that is no designer data
    void* (*member)(void* object) = nullptr;                           // for a base: the base part of the object
    FieldTable (*base)() = nullptr;                                    // instead of a codec: all rows of this table
    bool isNeeded = false;                                             // data must not leave it out
    void (*check)(const void* member, const Where& where) = nullptr;   // fails if the value read is out of range
    const SavedMember* saved = nullptr;                                // null for a member that is not saved
    const PackedMember* packed = nullptr;                              // null for a member that is not packed
    const std::type_info* type = nullptr;                              // set for a data member only
    const CalledMember* called = nullptr;                              // only for a method or a property
};

void ReadFields(const Json& json, void* object, FieldTable fields, const Where& where);
// As ReadFields, for an object that has been read before: needed fields may be left out.
void OverrideFields(const Json& json, void* object, FieldTable fields, const Where& where);
Json WriteFields(const void* object, FieldTable fields);
void CopyFields(const void* from, void* to, FieldTable fields);

template <class T>
concept Described = requires {
    { T::Fields() } -> std::convertible_to<FieldTable>;
};

// Enumerations stand in data by name: specialise with `static constexpr std::pair<std::string_view, E> names[]`.
template <class E> struct EnumNames;

// What a type needs beyond the forms below: specialise with static Read, Write and (unless it is assignable) Copy.
// Write returns Json, or a simpler value with a codec of its own, which needs no JSON header.
template <class T> struct ValueCodec;

namespace detail {
std::string ReadText(const Json& json, const Where& where);
}

template <class T> void ReadValue(const Json& json, T& value, const Where& where) {
    ValueCodec<T>::Read(json, value, where);
}

// A field that data must not leave out: `Needed<AssetRef<Sprite>> icon`.
template <class T> struct Needed : T {
    using T::T;
};
template <class T> inline constexpr bool isNeeded = false;
template <class T> inline constexpr bool isNeeded<Needed<T>> = true;
template <class T> struct ValueCodec<Needed<T>> : ValueCodec<T> {};

// The table of any type; one without fields of its own has an empty one.
template <class T> FieldTable FieldsOf() {
    if constexpr (Described<T>)
        return T::Fields();
    else
        return {};
}

}   // namespace foundation
