// The members of a field table that go into save files:
//
//     return TableOf<&Sound::Volume, Saved<&Sound::IsSoundOn>, Saved<AtLeast<&Sound::plays, 0>, "Plays">>();
//
// A save is read by other rules than designer data, because another version of the game may have written it: an unknown
// key is ignored, and a missing key sets its member to zero.
#pragma once

#include "foundation/Clock.h"
#include "foundation/Fields.h"

namespace foundation {

// Both functions take the object that the row belongs to.
struct SavedMember {
    std::string_view name;
    Json (*Write)(void* object) = nullptr;
    // `json` is null for a missing key. If `object` is null, the value is only checked.
    void (*Read)(const Json* json, void* object, const Where& where) = nullptr;
};

bool HasSavedRecord(FieldTable fields);
Json WriteSavedFields(const void* object, FieldTable fields);
// Sets all saved members, or throws a DataError and sets none. If `object` is null, the record is only checked.
void ReadSavedFields(const Json& json, void* object, FieldTable fields, const Where& where);
// Fails if the text has lost something without becoming unreadable: a record in it, compared with how the game writes
// it, lacks a key and has an unknown one, or has a key twice. A record that only lacks keys is an older one.
void CheckSavedKeys(std::string_view text, const Json& written, const Where& where);

inline constexpr int maxSavedCount = 1'000'000'000;

// The form of a value in a save: that of designer data, unless it is specialised here.
template <class T> struct SaveCodec : ValueCodec<T> {};

template <Described T> struct SaveCodec<T> {
    static void Read(const Json& json, T& value, const Where& where) {
        ReadSavedFields(json, &value, T::Fields(), where);
    }
    static Json Write(const T& value) { return WriteSavedFields(&value, T::Fields()); }
};

template <> struct SaveCodec<float> : ValueCodec<float> {
    static void Read(const Json& json, float& value, const Where& where);   // refuses what a float can't hold
};

template <> struct SaveCodec<std::string> : ValueCodec<std::string> {
    static void Read(const Json& json, std::string& value, const Where& where) {
        value = json.is_null() ? "" : detail::ReadText(json, where);
    }
};

// ISO 8601, as local time with its offset: "2026-03-01T18:30:00.250+01:00". The zero value is "0001-01-01T00:00:00".
template <> struct SaveCodec<DateTime> {
    static void Read(const Json& json, DateTime& value, const Where& where);
    static Json Write(const DateTime& value);
};

namespace detail {
int ReadIntegerKey(std::string_view key, const Where& where);
}

// An object whose keys are decimal numbers. Null reads as an empty map.
template <class T> struct SaveCodec<std::map<int, T>> {
    static void Read(const Json& json, std::map<int, T>& value, const Where& where) {
        value.clear();
        if (json.is_null()) return;
        if (!json.is_object()) where.Fail("must be an object");
        for (const auto& [key, element] : json.items())
            SaveCodec<T>::Read(element, value[detail::ReadIntegerKey(key, where)], Where(where, key));
    }
    static Json Write(const std::map<int, T>& value) {
        Json json = Json::object();
        for (const auto& [key, element] : value) json[std::to_string(key)] = SaveCodec<T>::Write(element);
        return json;
    }
};

namespace detail {

template <auto Entry, FixedText Name> struct SavedEntry {
    using Access = AccessOf<Entry>;
    using Object = Access::Object;
    using Value = Access::Value;

    static Json Write(void* object) { return SaveCodec<Value>::Write(Access::Get(*static_cast<Object*>(object))); }
    static void Read(const Json* json, void* object, const Where& where) {
        Value value{};
        if (json) SaveCodec<Value>::Read(*json, value, where);
        if (const auto check = RowOf<Entry>().check) check(&value, where);
        if (object) Access::Set(*static_cast<Object*>(object), std::move(value));
    }
    static constexpr SavedMember member{Name.View().empty() ? RowOf<Entry>().name : Name.View(), &Write, &Read};
};

inline constexpr SavedMember noSavedMember;

template <class Member> struct CountAccess : Member {
    static int Get(Member::Object& object) { return std::clamp(Member::Get(object), 0, maxSavedCount); }
};

template <auto Entry> constexpr auto Count() {
    return MemberRow<CountAccess<AccessOf<Entry>>>{Within<Entry, 0, maxSavedCount>()};
}

}   // namespace detail

// A member that is saved under the name of its entry, or under the given one. Its range holds for saves too.
template <auto Entry, FixedText Name = ""> constexpr auto Saved() {
    auto row = RowOf<Entry>();
    row.saved = &detail::SavedEntry<Entry, Name>::member;
    return row;
}

// A saved number that the game counts up from 0. One that is negative, or close to an overflow, is damage; so a
// count that has passed the limit is saved as the limit. Packing keeps it as it is.
template <auto Entry> constexpr auto SavedCount() { return MemberRow<AccessOf<Entry>>{Saved<detail::Count<Entry>>()}; }

// Gives a type a save record although none of its members is saved.
constexpr FieldRow EmptySavedRecord() { return {.saved = &detail::noSavedMember}; }

}   // namespace foundation
