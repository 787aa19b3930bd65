// Reference-counted objects with pooled memory: components and systems come and go with every shot.
// Only the memory is used again, never the object, so that a new one starts from its defaults. They belong to the main
// thread.
#pragma once

#include "foundation/Ref.h"

#include <cstddef>

namespace VOSKFramework::Core {

bool IsMainThread();

class Recycled : public foundation::Counted {
public:
    static void* operator new(std::size_t size);
    static void operator delete(void* memory, std::size_t size) noexcept;
};

}   // namespace VOSKFramework::Core
