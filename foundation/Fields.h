// The one list of members that serves designer data, copies, saves and packing.
//
// A described type has `static FieldTable Fields();`, declared in its header (FieldTable.h) and built in its .cpp:
//
//     FieldTable BoxCollider::Fields() {
//         return TableOf<BaseFields<BoxCollider, Collider>, &BoxCollider::size, Renamed<&BoxCollider::isFlat,
//         "flat">>();
//     }
//
// An entry is a member pointer, or one of the forms at the end of this file. A form that wraps an entry takes either.
// SavedFields.h and PackedFields.h add the forms that put a member into save files and into packed records.
// Reading and writing are plain functions over such tables, so that hundreds of types compile in seconds.
#pragma once

#include "foundation/FieldTable.h"
#include "foundation/Guid.h"
#include "foundation/Ref.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <array>
#include <concepts>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include <glm/gtc/quaternion.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

namespace foundation {

// Parses text that comes from outside the program. Its nesting is limited, and every fault is a DataError that names
// `where` and quotes nothing, because the text may hold secrets. The observer sees each piece as it is parsed.
using ParseObserver = std::function<void(int depth, Json::parse_event_t event, const Json& parsed)>;
Json ParseJson(std::string_view text, const Where& where, const ParseObserver& observer = {});
// An observer that fails at an object with two equal keys, of which the parser would keep the last.
ParseObserver RefuseDoubles(const Where& where);
// Parses a whole file, without doubles.
Json ReadJsonFile(const std::filesystem::path& file, const Where& where);

namespace detail {

std::int64_t ReadInteger(const Json& json, std::int64_t min, std::int64_t max, const Where& where);
double ReadReal(const Json& json, const Where& where);
bool ReadBool(const Json& json, const Where& where);
void ReadNumbers(const Json& json, float* values, std::size_t count, const Where& where);
Json WriteNumbers(const float* values, std::size_t count);
void CheckRange(double value, double min, double max, const Where& where);

}   // namespace detail

template <class T> Json WriteValue(const T& value) {
    if constexpr (std::is_same_v<decltype(ValueCodec<T>::Write(value)), Json>)
        return ValueCodec<T>::Write(value);
    else
        return WriteValue(ValueCodec<T>::Write(value));
}

// A copy is an assignment, unless the codec of the type, or of its elements, has more to do.
template <class T>
concept CopiedByCodec = requires(const T& from, T& to) { ValueCodec<T>::Copy(from, to); };
template <class T> void CopyValue(const T& from, T& to) {
    if constexpr (CopiedByCodec<T>)
        ValueCodec<T>::Copy(from, to);
    else
        to = from;
}

template <Described T> struct ValueCodec<T> {
    static void Read(const Json& json, T& value, const Where& where) { ReadFields(json, &value, T::Fields(), where); }
    static Json Write(const T& value) { return WriteFields(&value, T::Fields()); }
    static void Copy(const T& from, T& to) { CopyFields(&from, &to, T::Fields()); }
};

// An object that its holders share. A copy of the record has one of its own.
template <Described T> struct ValueCodec<Ref<T>> {
    static void Read(const Json& json, Ref<T>& value, const Where& where) {
        const Ref<T> read = new T;
        ReadValue(json, *read, where);
        value = read;
    }
    static Json Write(const Ref<T>& value) { return value ? WriteValue(*value) : Json(); }
    static void Copy(const Ref<T>& from, Ref<T>& to) {
        to = from ? new T : nullptr;
        if (from) CopyValue(*from, *to);
    }
};

template <std::integral T> struct ValueCodec<T> {
    static void Read(const Json& json, T& value, const Where& where) {
        if constexpr (std::is_same_v<T, bool>)
            value = detail::ReadBool(json, where);
        else
            value = static_cast<T>(
                detail::ReadInteger(json, std::numeric_limits<T>::min(),
                                    static_cast<std::int64_t>(std::min<std::uint64_t>(
                                        std::numeric_limits<T>::max(), std::numeric_limits<std::int64_t>::max())),
                                    where));
    }
    static Json Write(const T& value) { return value; }
};

template <std::floating_point T> struct ValueCodec<T> {
    static void Read(const Json& json, T& value, const Where& where) {
        value = static_cast<T>(detail::ReadReal(json, where));
    }
    static Json Write(const T& value) { return value; }
};

template <> struct ValueCodec<std::string> {
    static void Read(const Json& json, std::string& value, const Where& where) {
        value = detail::ReadText(json, where);
    }
    static Json Write(const std::string& value) { return value; }
};

template <class E>
    requires std::is_enum_v<E>
struct ValueCodec<E> {
    static void Read(const Json& json, E& value, const Where& where) {
        const std::string text = detail::ReadText(json, where);
        std::string known;
        for (const auto& [name, meaning] : EnumNames<E>::names) {
            if (name == text) {
                value = meaning;
                return;
            }
            known += (known.empty() ? "" : ", ") + std::string(name);
        }
        where.Fail("must be one of " + known + ", not \"" + text + "\"");
    }
    static Json Write(const E& value) {
        for (const auto& [name, meaning] : EnumNames<E>::names)
            if (meaning == value) return name;
        return nullptr;
    }
};

template <class T> struct ValueCodec<std::vector<T>> {
    static void Read(const Json& json, std::vector<T>& value, const Where& where) {
        if (!json.is_array()) where.Fail("must be a list");
        std::vector<T> read;
        read.reserve(json.size());
        for (std::size_t i = 0; i < json.size(); ++i) {
            T element{};   // not in place: a vector of bool has no elements to refer to
            ReadValue(json[i], element, Where(where, i));
            read.push_back(std::move(element));
        }
        value = std::move(read);
    }
    static Json Write(const std::vector<T>& value) {
        Json json = Json::array();
        for (const T& element : value) json.push_back(WriteValue<T>(element));
        return json;
    }
    static void Copy(const std::vector<T>& from, std::vector<T>& to)
        requires CopiedByCodec<T>
    {
        to = std::vector<T>(from.size());   // each element is copied where it stays
        for (std::size_t i = 0; i < from.size(); ++i) CopyValue(from[i], to[i]);
    }
};

template <class T> struct ValueCodec<std::map<std::string, T>> {
    static void Read(const Json& json, std::map<std::string, T>& value, const Where& where) {
        if (!json.is_object()) where.Fail("must be an object");
        std::map<std::string, T> read;
        for (const auto& [key, element] : json.items()) ReadValue(element, read[key], Where(where, key));
        value = std::move(read);
    }
    static Json Write(const std::map<std::string, T>& value) {
        Json json = Json::object();
        for (const auto& [key, element] : value) json[key] = WriteValue<T>(element);
        return json;
    }
};

// A value that may be left out; to leave it out is the only way to have none.
template <class T> struct ValueCodec<std::optional<T>> {
    static void Read(const Json& json, std::optional<T>& value, const Where& where) {
        ReadValue(json, value.emplace(), where);
    }
    static Json Write(const std::optional<T>& value) { return value ? WriteValue<T>(*value) : Json(); }
};

// Vectors are lists of numbers; a quaternion is [x, y, z, w].
template <int N> struct ValueCodec<glm::vec<N, float, glm::defaultp>> {
    using Vector = glm::vec<N, float, glm::defaultp>;
    static void Read(const Json& json, Vector& value, const Where& where) {
        detail::ReadNumbers(json, &value.x, N, where);
    }
    static Json Write(const Vector& value) { return detail::WriteNumbers(&value.x, N); }
};
template <> struct ValueCodec<glm::quat> {
    static void Read(const Json& json, glm::quat& value, const Where& where) {
        std::array<float, 4> xyzw;
        detail::ReadNumbers(json, xyzw.data(), 4, where);
        value = glm::quat(xyzw[3], xyzw[0], xyzw[1], xyzw[2]);
    }
    static Json Write(const glm::quat& value) {
        const std::array<float, 4> xyzw{value.x, value.y, value.z, value.w};
        return detail::WriteNumbers(xyzw.data(), 4);
    }
};

template <> struct ValueCodec<Guid> {
    static void Read(const Json& json, Guid& value, const Where& where);
    static Json Write(const Guid& value) { return value.Text(); }
};

// A value that tells of its changes, such as a ReactiveValue, stands in data as the bare value.
template <class T>
concept Reactive = requires(T& value) { value.CurrentValue(value.CurrentValue()); };
template <Reactive T> struct ValueCodec<T> {
    static void Read(const Json& json, T& value, const Where& where) {
        auto read = value.CurrentValue();
        ReadValue(json, read, where);
        value.CurrentValue(std::move(read));
    }
    static auto Write(const T& value) { return value.CurrentValue(); }
    static void Copy(const T& from, T& to) { to.CurrentValue(from.CurrentValue()); }
};

template <class T>
inline constexpr Codec codecOf{
    [](const Json& json, void* value, const Where& where) { ReadValue(json, *static_cast<T*>(value), where); },
    [](const void* value) -> Json { return WriteValue(*static_cast<const T*>(value)); },
    [](const void* from, void* to) { CopyValue(*static_cast<const T*>(from), *static_cast<T*>(to)); }};

namespace detail {
template <class> struct MemberOf;
template <class Class, class Value> struct MemberOf<Value Class::*> {
    using Object = Class;
    using Type = Value;
};
}   // namespace detail

// The member's own name, as the compiler spells it.
template <auto Member> consteval std::string_view MemberName() {
    std::string_view name = __PRETTY_FUNCTION__;
    name.remove_suffix(1);
    return name.substr(name.rfind(':') + 1);
}

// How saves and packed records get a member's value and set it. ByResolver and BySetter replace this direct way.
template <auto Member> struct DirectAccess {
    using Object = detail::MemberOf<decltype(Member)>::Object;
    using Value = detail::MemberOf<decltype(Member)>::Type;
    static constexpr std::string_view name = MemberName<Member>();
    static Value& Of(Object& object) { return object.*Member; }
    static const Value& Get(Object& object) { return object.*Member; }
    static void Set(Object& object, Value value) { object.*Member = std::move(value); }
};

template <auto Member>
    requires Reactive<typename detail::MemberOf<decltype(Member)>::Type>
struct DirectAccess<Member> {
    using Object = detail::MemberOf<decltype(Member)>::Object;
    using Value = std::remove_cvref_t<decltype((std::declval<Object>().*Member).CurrentValue())>;
    static constexpr std::string_view name = MemberName<Member>();
    static auto& Of(Object& object) { return object.*Member; }
    static const Value& Get(Object& object) { return (object.*Member).CurrentValue(); }
    static void Set(Object& object, Value value) { (object.*Member).CurrentValue(std::move(value)); }
};

// A row that still knows its member's type, for the forms that wrap it.
template <class MemberAccess> struct MemberRow : FieldRow {
    using Access = MemberAccess;
};

// A member that is no designer data: it stands in the table only to be saved or packed.
template <auto Member> constexpr auto Runtime() {
    using Of = detail::MemberOf<decltype(Member)>;
    return MemberRow<DirectAccess<Member>>{
        {.name = MemberName<Member>(),
         .member = [](void* object) -> void* { return &(static_cast<typename Of::Object*>(object)->*Member); },
         .type = &typeid(typename Of::Type)}};
}

template <auto Member> constexpr auto Field() {
    using Type = detail::MemberOf<decltype(Member)>::Type;
    auto row = Runtime<Member>();
    row.codec = &codecOf<Type>;
    row.isNeeded = isNeeded<Type>;
    return row;
}

// The row of a table's entry: a member pointer, or a function that returns the row.
template <auto Entry> constexpr auto RowOf() {
    if constexpr (std::is_member_object_pointer_v<decltype(Entry)>)
        return Field<Entry>();
    else
        return Entry();
}
template <auto Entry> using AccessOf = decltype(RowOf<Entry>())::Access;

template <auto... Entries> FieldTable TableOf() {
    static constexpr FieldRow rows[] = {RowOf<Entries>()...};
    return rows;
}

// A string literal as a template argument.
template <std::size_t Size> struct FixedText {
    constexpr FixedText(const char (&literal)[Size]) { std::copy_n(literal, Size, characters); }
    constexpr std::string_view View() const { return {characters, Size - 1}; }
    char characters[Size];
};

// An entry whose name in the data differs from the member's.
template <auto Entry, FixedText Name> constexpr auto Renamed() {
    auto row = RowOf<Entry>();
    row.name = Name.View();
    return row;
}

// A number that data must keep from Min to Max, both included.
template <auto Entry, auto Min, auto Max> constexpr auto Within() {
    auto row = RowOf<Entry>();
    row.check = [](const void* member, const Where& where) {
        detail::CheckRange(*static_cast<const AccessOf<Entry>::Value*>(member), Min, Max, where);
    };
    return row;
}

template <auto Entry, auto Min> constexpr auto AtLeast() {
    return Within<Entry, Min, std::numeric_limits<double>::infinity()>();
}

template <class Member, class Resolver> struct ResolverAccess : Member {
    using Value = Resolver;
    static Resolver Get(Member::Object& object) { return Resolver().In(Member::Of(object)); }
    static void Set(Member::Object& object, Resolver record) { record.Out(Member::Of(object)); }
};

// A member that is saved or packed as a record of another type. The record's In reads the member, and Out writes it.
template <auto Entry, class Resolver> constexpr auto ByResolver() {
    static_assert(!RowOf<Entry>().check, "a range belongs into the resolver's own table");
    return MemberRow<ResolverAccess<AccessOf<Entry>, Resolver>>{RowOf<Entry>()};
}

template <class Member, auto Setter> struct SetterAccess : Member {
    static constexpr std::string_view name = MemberName<Setter>().substr(std::string_view("Set").size());
    static void Set(Member::Object& object, Member::Value value) { (object.*Setter)(std::move(value)); }
};

// The forms around this one write the member through its setter, SetX, and call it X.
template <auto Entry, auto Setter> constexpr auto BySetter() {
    return MemberRow<SetterAccess<AccessOf<Entry>, Setter>>{RowOf<Entry>()};
}

// All rows of a base, in their place among the others.
template <class Derived, class Base> constexpr FieldRow BaseFields() {
    return {.member = [](void* object) -> void* { return static_cast<Base*>(static_cast<Derived*>(object)); },
            .base = &Base::Fields};
}

// An entry whose member is declared in a base of Derived.
template <class Derived, auto Entry> constexpr FieldRow Inherited() {
    using Base = AccessOf<Entry>::Object;
    return {.member = [](void* object) -> void* { return static_cast<Base*>(static_cast<Derived*>(object)); },
            .base = &TableOf<Entry>};
}

// All rows of a member that is a record itself, as if they were the object's own.
template <auto Member> constexpr FieldRow FieldsOfMember() {
    using Of = detail::MemberOf<decltype(Member)>;
    return {.member = [](void* object) -> void* { return &(static_cast<typename Of::Object*>(object)->*Member); },
            .base = &Of::Type::Fields};
}

}   // namespace foundation
