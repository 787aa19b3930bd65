/*
 * Lends byte storage in two ways: a writer borrowed from the pooling system at its first use, and
 * arrays from a separate shared pool. Both return their storage once, and a repeated release does
 * nothing. Arrays are zeroed before they go back.
 */
#include "framework/engine-binding/pooling/PooledBytes.h"

#include "framework/core/EntityManager.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"

#include <algorithm>

namespace VOSKFramework::Runhost {

using foundation::Bytes;
using foundation::ByteSpan;

namespace {

constexpr std::size_t defaultArraySize = 2048;

Core::ObjectPool<Bytes>& SharedArrays() {
    static Core::ObjectPool<Bytes> arrays([] { return Bytes(); });
    return arrays;
}

}   // namespace

Bytes& PooledBuffer::GetBufferWriter() {
    if (bufferWriter) return *bufferWriter;
    // Looked up anew for each loan and kept for Release, so the system must outlive the loan.
    // Without a system, Release just drops the buffer.
    pool = Core::EntityManager::IsAlive() ? Core::EntityManager::GetSingleSystem<Systems::PoolingSystem>() : nullptr;
    return bufferWriter.emplace(pool ? pool->GetArrayBuffer() : Bytes());
}

void PooledBuffer::Release() {
    if (bufferWriter && pool) pool->ReleaseArrayBuffer(std::move(*bufferWriter));
    bufferWriter.reset();
}

PooledArray::PooledArray(ByteSpan content, std::size_t length, std::size_t size)
    : Length(length), Data(SharedArrays().GetObject()), IsValid(true) {
    Data.assign(content.begin(), content.end());
    // With size 2048, 100 written bytes give 2048 with zeros behind them, and 3000 give 3000, so
    // content is not cut.
    Data.resize(std::max(size, length));
}

PooledArray PooledArray::GetPooledArrayCopyFromBuffer(ByteSpan written, std::size_t arraySize) {
    return {written, written.size(), arraySize == 0 ? defaultArraySize : arraySize};
}

Bytes PooledArray::ToArray() {
    // Copied first, because Release zeroes Data and gives it away.
    Bytes copy(Data.data(), Data.data() + Length);
    Release();
    return copy;
}

void PooledArray::Release() {
    if (!std::exchange(IsValid, false)) return;
    std::ranges::fill(Data, 0);
    SharedArrays().PutObject(std::exchange(Data, {}));
    Length = 0;
}

}   // namespace VOSKFramework::Runhost
