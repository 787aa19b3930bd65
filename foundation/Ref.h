// Reference counting: a Ref keeps its object usable after the object was removed from its container.
// Everything counted belongs to the main thread, so the count is a plain number.
#pragma once

#include <cstddef>
#include <functional>
#include <utility>

namespace foundation {

class Counted {
public:
    Counted() = default;
    Counted(const Counted&) {}   // a copy starts with its own reference count
    Counted& operator=(const Counted&) { return *this; }
    virtual ~Counted() = default;

    int ReferenceCount() const { return references; }

private:
    template <class> friend class Ref;
    mutable int references = 0;
};

template <class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object(object) { Hold(); }
    Ref(const Ref& other) : Ref(other.object) {}
    Ref(Ref&& other) noexcept : object(std::exchange(other.object, nullptr)) {}
    template <class Derived>
        requires std::convertible_to<Derived*, T*>
    Ref(const Ref<Derived>& other) : Ref(other.get()) {}
    ~Ref() { Release(); }

    Ref& operator=(Ref other) noexcept {
        std::swap(object, other.object);
        return *this;
    }

    T* get() const { return object; }
    T* operator->() const { return object; }
    T& operator*() const { return *object; }
    explicit operator bool() const { return object != nullptr; }
    friend bool operator==(const Ref& a, const Ref& b) { return a.object == b.object; }
    friend bool operator==(const Ref& a, const T* b) { return a.object == b; }

private:
    // T may still be an incomplete type where a Ref is declared; it is complete where one is made or dropped.
    void Hold() {
        if (object) ++static_cast<const Counted*>(object)->references;
    }
    void Release() {
        if (object && --static_cast<const Counted*>(object)->references == 0) delete object;
    }

    T* object = nullptr;
};

// A counted object seen through an interface that knows nothing of counting.
template <class Interface> class InterfaceRef {
public:
    InterfaceRef() = default;
    template <class T>
        requires std::convertible_to<T*, Interface*> && std::convertible_to<T*, Counted*>
    InterfaceRef(T* object) : keeper(object), object(object) {}
    InterfaceRef(Interface* object, Counted* keeper) : keeper(keeper), object(object) {}
    InterfaceRef(Interface* object)
        : InterfaceRef(object, dynamic_cast<Counted*>(object)) {}   // the counted object behind the interface

    Interface* get() const { return object; }
    Interface* operator->() const { return object; }
    Interface& operator*() const { return *object; }
    Counted* Keeper() const { return keeper.get(); }
    explicit operator bool() const { return object != nullptr; }
    friend bool operator==(const InterfaceRef& a, const InterfaceRef& b) { return a.object == b.object; }

private:
    Ref<Counted> keeper;
    Interface* object = nullptr;
};

}   // namespace foundation

template <class T> struct std::hash<foundation::Ref<T>> {
    std::size_t operator()(const foundation::Ref<T>& ref) const noexcept { return std::hash<T*>()(ref.get()); }
};
