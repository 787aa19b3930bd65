// Weak references to scene objects and behaviours. A handle reads as null as soon as its object is destroyed, a frame
// before its memory goes. Using a null one through `->` or `*` throws.
#pragma once

#include "foundation/NotNull.h"
#include "foundation/Ref.h"

#include <concepts>

namespace engine {

class Living {
public:
    Living() : mark(new Mark) {}
    virtual ~Living() { mark->isAlive = false; }
    Living(const Living&) = delete;
    Living& operator=(const Living&) = delete;

    bool IsAlive() const { return mark->isAlive; }

protected:
    void MarkDead() { mark->isAlive = false; }

private:
    template <class> friend class Handle;
    struct Mark final : foundation::Counted {
        bool isAlive = true;
    };
    foundation::Ref<Mark> mark;
};

template <class T> class Handle {
public:
    Handle() = default;
    Handle(std::nullptr_t) {}
    // T may be an interface that knows nothing of the scene, as long as the object itself does.
    template <std::convertible_to<T*> Pointer> Handle(Pointer object) : object(object) {
        if (object) mark = static_cast<const Living*>(object)->mark;
    }
    Handle(T* object, const Living& living) : mark(living.mark), object(object) {}
    template <class Derived>
        requires std::convertible_to<Derived*, T*>
    Handle(const Handle<Derived>& other) : mark(other.mark), object(other.object) {}

    T* get() const { return mark && mark->isAlive ? object : nullptr; }
    T* operator->() const { return foundation::NotNull(get()); }
    T& operator*() const { return *operator->(); }
    explicit operator bool() const { return get() != nullptr; }
    friend bool operator==(const Handle& a, const Handle& b) { return a.get() == b.get(); }

private:
    template <class> friend class Handle;
    foundation::Ref<Living::Mark> mark;
    T* object = nullptr;
};

}   // namespace engine
