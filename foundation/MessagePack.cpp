/*
 * Puts the msgpack library behind PackWriter, PackedValue and PackedDocument. Writing appends
 * straight to the caller's byte array, so whoever announces an array or a map must then write just
 * as many elements. Reading first walks the bytes to check their depth and completeness, then
 * decodes them into a tree that the document owns. A PackedValue is only a pointer into that tree,
 * so it must not outlive its document.
 */
#include "foundation/MessagePack.h"

#include "foundation/Fields.h"

#define MSGPACK_NO_BOOST
#include <msgpack.hpp>

#include <bit>
#include <concepts>

namespace foundation {

namespace {

constexpr int maxDepth = 64;
constexpr std::int64_t firstSecond = -62'135'596'800, lastSecond = 253'402'300'799;   // the years 1 to 9999

struct ByteStream {
    void write(const char* data, std::size_t size) { bytes.insert(bytes.end(), data, data + size); }
    Bytes& bytes;
};

// ByteStream comes first among the bases because the packer keeps a reference to it, so it must be
// constructed earlier.
struct Packer : private ByteStream, msgpack::packer<ByteStream> {
    explicit Packer(Bytes& bytes) : ByteStream{bytes}, packer(static_cast<ByteStream&>(*this)) {}
};

// Walks the bytes without building anything, and stops where they nest too deeply.
struct DepthLimit : msgpack::null_visitor {
    // A refused start leaves the depth at 65, above the limit, which is how the constructor of
    // PackedDocument tells deep nesting from other failures.
    bool start_array(std::uint32_t) { return ++depth <= maxDepth; }
    bool start_map(std::uint32_t) { return ++depth <= maxDepth; }
    bool end_array() { return --depth >= 0; }
    bool end_map() { return --depth >= 0; }
    int depth = 0;
};

const msgpack::object& Object(const void* object) { return *static_cast<const msgpack::object*>(object); }

// Demands the exact type, whereas Convert takes what the library can turn into T: an integer
// passes as a float, but a number too large for 32 bits doesn't pass as an Int.
const msgpack::object& Expect(const void* object, msgpack::type::object_type type, const char* name,
                              const Where& where) {
    if (Object(object).type != type) where.Fail(std::string("must be ") + name);
    return Object(object);
}

template <class T> T Convert(const msgpack::object& object, const char* name, const Where& where) {
    try {
        return object.as<T>();
    } catch (const msgpack::type_error&) {
        where.Fail(std::string("must be ") + name);
    }
}

// Written by hand: the library shortens a whole number to an integer, and a float must stay a float.
template <std::floating_point T> void AppendFloat(Bytes& bytes, T value) {
    constexpr bool isFloat32 = sizeof(T) == 4;
    bytes.push_back(isFloat32 ? 0xca : 0xcb);
    const auto bits = std::bit_cast<std::conditional_t<isFloat32, std::uint32_t, std::uint64_t>>(value);
    // Highest byte first, as MessagePack wants it: 1.0f has the bits 0x3f800000 and becomes ca 3f
    // 80 00 00.
    for (int shift = isFloat32 ? 24 : 56; shift >= 0; shift -= 8)
        bytes.push_back(static_cast<std::uint8_t>(bits >> shift));
}

// Writes a decoded value again as the library does, except for its floats.
struct Encoder : msgpack::object_pack_visitor<ByteStream> {
    Encoder(Packer& packer, Bytes& bytes) : object_pack_visitor(packer), bytes(bytes) {}
    // These two hide the library's functions instead of overriding them, which is enough because
    // the parser is a template over the visitor's type.
    bool visit_float32(float value) { return AppendFloat(bytes, value), true; }
    bool visit_float64(double value) { return AppendFloat(bytes, value), true; }
    Bytes& bytes;
};

}   // namespace

void PackWriter::Nil() { Packer(bytes).pack_nil(); }
void PackWriter::Bool(bool value) { Packer(bytes).pack(value); }
void PackWriter::Int(std::int32_t value) { Packer(bytes).pack(value); }
void PackWriter::Float(float value) { AppendFloat(bytes, value); }
void PackWriter::Text(std::string_view value) { Packer(bytes).pack(value); }
void PackWriter::Array(std::size_t count) { Packer(bytes).pack_array(static_cast<std::uint32_t>(count)); }
void PackWriter::Map(std::size_t count) { Packer(bytes).pack_map(static_cast<std::uint32_t>(count)); }

void PackWriter::Binary(ByteSpan value) {
    // This writes only the header with the length, so the content must follow at once.
    Packer(bytes).pack_bin(static_cast<std::uint32_t>(value.size()));
    bytes.insert(bytes.end(), value.begin(), value.end());
}

void PackWriter::Timestamp(DateTime value) {
    // The remainder is brought into 0 to 999, because a timestamp's nanoseconds can't be negative.
    // For -1 ms it is 999, and the seconds are (-1 - 999) / 1000 = -1: one second before 1970,
    // plus 999 ms.
    const std::int64_t milliseconds = (value.unixMilliseconds % 1000 + 1000) % 1000;
    Packer(bytes).pack(timespec{(value.unixMilliseconds - milliseconds) / 1000, milliseconds * 1'000'000});
}

bool PackedValue::IsNil() const { return Object(object).is_nil(); }
bool PackedValue::Bool(const Where& where) const { return Convert<bool>(Object(object), "true or false", where); }
float PackedValue::Float(const Where& where) const { return Convert<float>(Object(object), "a number", where); }

std::int32_t PackedValue::Int(const Where& where) const {
    return Convert<std::int32_t>(Object(object), "a 32-bit integer", where);
}

std::string PackedValue::Text(const Where& where) const {
    const auto& text = Expect(object, msgpack::type::STR, "a text", where).via.str;
    return {text.ptr, text.ptr + text.size};
}

Bytes PackedValue::Binary(const Where& where) const {
    const auto& binary = Expect(object, msgpack::type::BIN, "a byte array", where).via.bin;
    return {binary.ptr, binary.ptr + binary.size};
}

DateTime PackedValue::Timestamp(const Where& where) const {
    const auto time = Convert<timespec>(Object(object), "a timestamp", where);
    // Checked before the multiplication below, which could overflow with the 64-bit seconds that a
    // timestamp may hold.
    if (time.tv_sec < firstSecond || time.tv_sec > lastSecond) where.Fail("is out of range");
    return {time.tv_sec * 1000 + time.tv_nsec / 1'000'000};
}

std::vector<PackedValue> PackedValue::Array(const Where& where) const {
    const auto& array = Expect(object, msgpack::type::ARRAY, "an array", where).via.array;
    std::vector<PackedValue> elements;
    elements.reserve(array.size);
    for (const auto& element : std::span(array.ptr, array.size)) elements.push_back(PackedValue(&element));
    return elements;
}

std::vector<std::pair<PackedValue, PackedValue>> PackedValue::Map(const Where& where) const {
    const auto& map = Expect(object, msgpack::type::MAP, "a map", where).via.map;
    std::vector<std::pair<PackedValue, PackedValue>> entries;
    entries.reserve(map.size);
    for (const auto& entry : std::span(map.ptr, map.size))
        entries.emplace_back(PackedValue(&entry.key), PackedValue(&entry.val));
    return entries;
}

Bytes PackedValue::Encoded() const {
    Bytes bytes;
    Packer packer(bytes);
    Encoder encoder(packer, bytes);
    msgpack::object_parser(Object(object)).parse(encoder);
    return bytes;
}

struct PackedDocument::Decoded {
    msgpack::object_handle handle;
};

PackedDocument::PackedDocument(ByteSpan bytes, const Where& where) {
    // The library allocates an array as soon as it reads its length, so the bytes are walked once before it decodes.
    const auto* const data = reinterpret_cast<const char*>(bytes.data());
    std::size_t end = 0;
    DepthLimit walk;
    // Five bytes that claim an array of four billion elements fail in this walk as cut off, before
    // anything is allocated for them.
    const bool isWhole = msgpack::parse(data, bytes.size(), end, walk);
    // Depth is tested first: a walk that DepthLimit stopped isn't whole either, and would get the
    // other message.
    if (walk.depth > maxDepth) where.Fail("is nested too deeply");
    if (!isWhole || walk.depth != 0) where.Fail("is cut off, or is no MessagePack");
    if (end != bytes.size()) where.Fail("has bytes after its end");
    decoded = std::make_unique<Decoded>(msgpack::unpack(data, bytes.size()));
}

// Defined here, where Decoded is complete, because the unique_ptr needs that to delete it.
PackedDocument::~PackedDocument() = default;

PackedValue PackedDocument::Root() const { return PackedValue(&decoded->handle.get()); }

}   // namespace foundation
