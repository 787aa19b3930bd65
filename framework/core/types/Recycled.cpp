/*
 * Serves small objects from free lists, one for each size in steps of 16 bytes, and puts freed
 * blocks back there instead of on the heap. The lists have no lock, which is why allocation
 * asserts the main thread.
 */
#include "framework/core/types/Recycled.h"

#include <cassert>
#include <new>

#include <unistd.h>

namespace VOSKFramework::Core {

// On Linux the main thread's id equals the process id. The answer is cached per thread, so each
// thread asks the system once.
bool IsMainThread() {
    thread_local const bool isMain = gettid() == getpid();
    return isMain;
}

#if defined(__SANITIZE_ADDRESS__) || __has_feature(address_sanitizer)

// The sanitizer can only detect a use after free if memory is not reused.
void* Recycled::operator new(std::size_t size) {
    assert(IsMainThread() && "components and systems belong to the main thread");
    return ::operator new(size);
}
void Recycled::operator delete(void* memory, std::size_t size) noexcept { ::operator delete(memory, size); }

#else

namespace {

// The link lies inside the freed block itself, so a list needs no memory of its own.
struct Free {
    Free* next;
};
constexpr std::size_t step = 16, largest = 1024;
Free* freeLists[largest / step + 1];   // by size, in steps

}   // namespace

void* Recycled::operator new(std::size_t size) {
    assert(IsMainThread() && "components and systems belong to the main thread");
    if (size > largest) return ::operator new(size);
    // Rounds up to a step: 40 bytes gives (40 + 15) / 16 = 3, the list of 48-byte blocks.
    Free*& list = freeLists[(size + step - 1) / step];
    // Allocates the full rounded size, so that the block fits any later request from the same
    // list.
    if (!list) return ::operator new((size + step - 1) / step * step);
    Free* memory = list;
    list = memory->next;
    return memory;
}

void Recycled::operator delete(void* memory, std::size_t size) noexcept {
    // Must use the same limit as operator new, or a block would end up in the wrong place.
    if (size > largest) return ::operator delete(memory, size);
    Free*& list = freeLists[(size + step - 1) / step];
    list = new (memory) Free{list};
}

#endif

}   // namespace VOSKFramework::Core
