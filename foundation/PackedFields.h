// The members of a field table that go into a packed record. The record is a MessagePack array, and a member's key is
// its place in that array:
//
//     return TableOf<Keyed<&Mover::Speed, 0>, Keyed<Runtime<&Mover::path>, 1>, &Mover::Sound>();
//
// The keys of a type run from 0 without gaps. A component without keyed members packs as the empty array, because its
// type is worth keeping. Any other value with members, but no keyed one, is refused.
#pragma once

#include "foundation/Fields.h"
#include "foundation/MessagePack.h"
#include "foundation/TypeHash.h"

#include <ranges>

namespace foundation {

// Both functions take the object that the row belongs to.
struct PackedMember {
    int key = 0;
    std::string_view name;
    std::string_view typeName;                         // the member's own type, as the compiler spells it
    void (*Write)(PackWriter& writer, void* object);   // if `object` is null, writes the type's zero value
    void (*Read)(PackedValue packed, void* object, const Where& where);   // if `object` is null, only checks
};

std::vector<const PackedMember*> PackedMembers(FieldTable fields);   // in key order

// Returns how many members the record has. If `object` is null, they are all written as zero.
std::size_t PackFields(PackWriter& writer, const void* object, FieldTable fields);
// Sets all keyed members, or throws a DataError and sets none. If `object` is null, the record is only checked.
void UnpackFields(PackedValue packed, void* object, FieldTable fields, const Where& where);

// The packed form of a value: specialise with static Write and Read. Nil reads as an empty text or collection.
template <class T> struct PackCodec;

template <class T> void PackValue(PackWriter& writer, const T& value) { PackCodec<T>::Write(writer, value); }
template <class T> T UnpackValue(PackedValue packed, const Where& where) { return PackCodec<T>::Read(packed, where); }

template <class T> Bytes Pack(const T& value) {
    Bytes bytes;
    PackWriter writer(bytes);
    PackValue(writer, value);
    return bytes;
}
template <class T> T Unpack(ByteSpan bytes) {
    const Where where{std::string(TypeName<T>())};
    return UnpackValue<T>(PackedDocument(bytes, where).Root(), where);
}

template <> struct PackCodec<bool> {
    static void Write(PackWriter& writer, bool value) { writer.Bool(value); }
    static bool Read(PackedValue packed, const Where& where) { return packed.Bool(where); }
};

template <> struct PackCodec<std::int32_t> {
    static void Write(PackWriter& writer, std::int32_t value) { writer.Int(value); }
    static std::int32_t Read(PackedValue packed, const Where& where) { return packed.Int(where); }
};

template <> struct PackCodec<float> {
    static void Write(PackWriter& writer, float value) { writer.Float(value); }
    static float Read(PackedValue packed, const Where& where) { return packed.Float(where); }
};

template <> struct PackCodec<std::string> {
    static void Write(PackWriter& writer, const std::string& value) { writer.Text(value); }
    static std::string Read(PackedValue packed, const Where& where) { return packed.IsNil() ? "" : packed.Text(where); }
};

template <> struct PackCodec<Bytes> {
    static void Write(PackWriter& writer, const Bytes& value) { writer.Binary(value); }
    static Bytes Read(PackedValue packed, const Where& where) {
        return packed.IsNil() ? Bytes() : packed.Binary(where);
    }
};

template <> struct PackCodec<DateTime> {
    static void Write(PackWriter& writer, DateTime value) { writer.Timestamp(value); }
    static DateTime Read(PackedValue packed, const Where& where) { return packed.Timestamp(where); }
};

template <> struct PackCodec<Guid> {
    static void Write(PackWriter& writer, const Guid& value) { writer.Text(value.Text()); }
    static Guid Read(PackedValue packed, const Where& where);
};

template <Described T> struct PackCodec<T> {
    static void Write(PackWriter& writer, const T& value) {
        const FieldTable fields = T::Fields();
        if (!PackFields(writer, &value, fields) && !fields.empty())
            throw std::logic_error(std::string(TypeName<T>()) + " has no keyed members, so its values would be lost");
    }
    static T Read(PackedValue packed, const Where& where) {
        T value{};
        UnpackFields(packed, &value, T::Fields(), where);
        return value;
    }
};

// An absent value is nil.
template <class T> struct PackCodec<std::optional<T>> {
    static void Write(PackWriter& writer, const std::optional<T>& value) {
        value ? PackValue(writer, *value) : writer.Nil();
    }
    static std::optional<T> Read(PackedValue packed, const Where& where) {
        return packed.IsNil() ? std::nullopt : std::optional(UnpackValue<T>(packed, where));
    }
};

// Lists and sets are arrays. A collection of pairs is a map, in the order in which the collection holds them.
template <std::ranges::sized_range Collection> struct PackCodec<Collection> {
    using Element = Collection::value_type;
    static constexpr bool isMap = requires { typename Element::first_type; };

    static void Write(PackWriter& writer, const Collection& value) {
        isMap ? writer.Map(value.size()) : writer.Array(value.size());
        for (const Element& element : value) {
            if constexpr (isMap) {
                PackValue(writer, element.first);
                PackValue(writer, element.second);
            } else {
                PackValue(writer, element);
            }
        }
    }

    static Collection Read(PackedValue packed, const Where& where) {
        Collection value;
        if (packed.IsNil()) return value;
        std::size_t index = 0;
        if constexpr (isMap) {
            using Key = std::remove_const_t<typename Element::first_type>;
            for (const auto& [key, mapped] : packed.Map(where)) {
                const Where place(where, index++);
                value.insert(value.end(), Element{UnpackValue<Key>(key, place),
                                                  UnpackValue<typename Element::second_type>(mapped, place)});
            }
        } else {
            for (const PackedValue element : packed.Array(where))
                value.insert(value.end(), UnpackValue<Element>(element, Where(where, index++)));
        }
        return value;
    }
};

namespace detail {

template <class Access, int Key> struct PackedEntry {
    using Object = Access::Object;
    using Value = Access::Value;   // with ByResolver, the resolver's record
    using OwnType = std::remove_reference_t<decltype(Access::Of(std::declval<Object&>()))>;

    static void Write(PackWriter& writer, void* object) {
        object ? PackValue<Value>(writer, Access::Get(*static_cast<Object*>(object))) : PackValue(writer, Value{});
    }
    static void Read(PackedValue packed, void* object, const Where& where) {
        Value value = UnpackValue<Value>(packed, where);
        if (object) Access::Set(*static_cast<Object*>(object), std::move(value));
    }
    static constexpr PackedMember member{Key, Access::name, FullTypeName<OwnType>(), &Write, &Read};
};

}   // namespace detail

// A member that is packed, at the place Key of its type's record.
template <auto Entry, int Key> constexpr auto Keyed() {
    auto row = RowOf<Entry>();
    row.packed = &detail::PackedEntry<AccessOf<Entry>, Key>::member;
    return row;
}

// The table of a type that is only a packed record: these members, keyed in this order.
template <auto... Members> FieldTable RecordOf() {
    return []<int... Keys>(std::integer_sequence<int, Keys...>) {
        return TableOf<Keyed<Runtime<Members>, Keys>...>();
    }(std::make_integer_sequence<int, sizeof...(Members)>());
}

}   // namespace foundation
