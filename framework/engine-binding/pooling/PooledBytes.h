// Borrowed byte storage for encoding. Both kinds go back to their pool on Release, or at the end of their scope.
#pragma once

#include "foundation/MessagePack.h"

#include <optional>

namespace Systems {
class PoolingSystem;
}

namespace VOSKFramework::Runhost {

// A growable writer from the PoolingSystem of world 0, or a fresh one if there is no such system.
class PooledBuffer {
public:
    PooledBuffer() = default;
    PooledBuffer(const PooledBuffer&) = delete;
    ~PooledBuffer() { Release(); }

    foundation::Bytes& GetBufferWriter();   // returns one and the same buffer until Release
    void Release();

private:
    Systems::PoolingSystem* pool = nullptr;
    std::optional<foundation::Bytes> bufferWriter;
};

// An array from a pool that all threads share. It is handed out zeroed.
class PooledArray {
public:
    PooledArray() = default;
    PooledArray(const PooledArray&) = delete;
    ~PooledArray() { Release(); }

    static PooledArray GetPooledArray(std::size_t arraySize) { return {{}, arraySize, arraySize}; }
    // A copy of the written bytes, with room for `arraySize`; if that is 0, for 2048.
    static PooledArray GetPooledArrayCopyFromBuffer(foundation::ByteSpan written, std::size_t arraySize = 0);

    operator foundation::ByteSpan() const { return {Data.data(), Length}; }
    foundation::Bytes ToArray();   // copies the bytes in use, and releases the array
    void Release();

    std::size_t Length = 0;   // the bytes in use; Data may be longer
    foundation::Bytes Data;
    bool IsValid = false;

private:
    PooledArray(foundation::ByteSpan content, std::size_t length, std::size_t size);
};

}   // namespace VOSKFramework::Runhost
