// Reads and writes MessagePack. The library that does the work is slow to compile, so only MessagePack.cpp includes it.
#pragma once

#include "foundation/Clock.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace foundation {

class Where;

using Bytes = std::vector<std::uint8_t>;
using ByteSpan = std::span<const std::uint8_t>;

// Appends values to a byte array. Integers take their shortest form.
class PackWriter {
public:
    explicit PackWriter(Bytes& bytes) : bytes(bytes) {}

    void Nil();
    void Bool(bool value);
    void Int(std::int32_t value);
    void Float(float value);
    void Text(std::string_view value);
    void Binary(ByteSpan value);
    void Timestamp(DateTime value);
    void Array(std::size_t count);   // the elements follow
    void Map(std::size_t count);     // keys and values follow in turn

private:
    Bytes& bytes;
};

// One value inside a PackedDocument. Asking for a type that it doesn't have throws a DataError that names `where`.
class PackedValue {
public:
    bool IsNil() const;
    bool Bool(const Where& where) const;
    std::int32_t Int(const Where& where) const;
    float Float(const Where& where) const;
    std::string Text(const Where& where) const;
    Bytes Binary(const Where& where) const;
    DateTime Timestamp(const Where& where) const;
    std::vector<PackedValue> Array(const Where& where) const;
    std::vector<std::pair<PackedValue, PackedValue>> Map(const Where& where) const;
    Bytes Encoded() const;   // this value alone, as MessagePack

private:
    friend class PackedDocument;
    explicit PackedValue(const void* object) : object(object) {}

    const void* object;   // the library's own form of the value
};

// Decodes bytes that hold exactly one value. Bytes that are cut off, malformed or nested too deeply throw a DataError,
// and no length that they claim is allocated before its content has been seen.
class PackedDocument {
public:
    PackedDocument(ByteSpan bytes, const Where& where);
    ~PackedDocument();

    PackedValue Root() const;

private:
    struct Decoded;
    std::unique_ptr<Decoded> decoded;
};

}   // namespace foundation
