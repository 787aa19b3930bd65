// Reaches a member of an object by its name in the field table. The type itself builds the table, so private members
// can be reached too. Methods, properties and static fields get rows like fields do:
//
//     return TableOf<&Door::width, Method<&Door::Open>, Property<&Door::SetColour>, Static<&Door::count>>();
#pragma once

#include "foundation/Fields.h"
#include "framework/core/Component.h"
#include "framework/core/types/TypesMap.h"

#include <any>
#include <functional>

namespace foundation {

struct CalledMember {
    bool isProperty = false;
    void (*Call)(void* object, std::span<const std::any> arguments);
};

namespace detail {

template <class... Parameters, class Function> void CallWith(Function function, std::span<const std::any> arguments) {
    if (arguments.size() != sizeof...(Parameters)) throw std::invalid_argument("wrong number of arguments");
    [&]<std::size_t... places>(std::index_sequence<places...>) {
        function(std::any_cast<Parameters>(arguments[places])...);
    }(std::index_sequence_for<Parameters...>());
}

template <class Result, class... Parameters>
void Invoke(Result (*function)(Parameters...), void*, std::span<const std::any> arguments) {
    CallWith<Parameters...>(function, arguments);
}
template <class Result, class Class, class... Parameters>
void Invoke(Result (Class::*method)(Parameters...), void* object, std::span<const std::any> arguments) {
    CallWith<Parameters...>(std::bind_front(method, static_cast<Class*>(object)), arguments);
}
template <class Result, class Class, class... Parameters>
void Invoke(Result (Class::*method)(Parameters...) const, void* object, std::span<const std::any> arguments) {
    CallWith<Parameters...>(std::bind_front(method, static_cast<Class*>(object)), arguments);
}

template <auto Function, bool isProperty>
inline constexpr CalledMember calledMember{
    isProperty, [](void* object, std::span<const std::any> arguments) { Invoke(Function, object, arguments); }};

}   // namespace detail

template <auto Function> constexpr FieldRow Method() {
    return {.name = MemberName<Function>(), .called = &detail::calledMember<Function, false>};
}

// The property X, given by its setter SetX.
template <auto Setter> constexpr FieldRow Property() {
    return {.name = MemberName<Setter>().substr(std::string_view("Set").size()),
            .called = &detail::calledMember<Setter, true>};
}

template <auto Variable> constexpr FieldRow Static() {
    return {
        .name = MemberName<Variable>(), .member = [](void*) -> void* { return Variable; }, .type = &typeid(*Variable)};
}

}   // namespace foundation

namespace Helpers {

/// [VOSK, Helpers] Reads, sets and calls members by name, for tools. A name that matches no member does nothing; a
/// value that is not exactly of the member's type throws std::bad_cast.
class ReflectionHelpers {
public:
    // An object with the table of its run-time type: a component, an object of a registered family, or a plain record.
    class Object {
    public:
        template <class T>
            requires(!std::is_same_v<T, Object>)
        Object(T& object) : whole(&object) {
            if constexpr (std::is_base_of_v<VOSKFramework::Core::BaseComponent, T>) {
                whole = dynamic_cast<void*>(&object);
                fields = VOSKFramework::Core::TypesMap::GetComponentInfo(object).Fields();
            } else if constexpr (requires { object.GetTypeRecord(); }) {
                whole = dynamic_cast<void*>(&object);
                fields = object.GetTypeRecord().fields();
            } else {
                fields = T::Fields();
            }
        }

    private:
        friend class ReflectionHelpers;
        void* whole;
        foundation::FieldTable fields;
    };

    template <class T>
    static std::optional<T> GetPrivateFieldValue(Object objectWithValue, std::string_view nameOfField) {
        const void* const field = FindField(objectWithValue, nameOfField, typeid(T));
        return field ? std::optional(*static_cast<const T*>(field)) : std::nullopt;
    }
    template <class T> static void SetPrivateFieldValue(Object objectWithValue, std::string_view nameOfField, T value) {
        if (void* const field = FindField(objectWithValue, nameOfField, typeid(T)))
            *static_cast<T*>(field) = std::move(value);
    }
    static void SetPrivatePropertyValue(Object objectWithValue, std::string_view nameOfField, const std::any& value);
    static void CallPrivateMethod(Object invokeMethodObject, std::string_view methodName,
                                  const std::vector<std::any>& args = {});

private:
    static void* FindField(Object object, std::string_view name, const std::type_info& type);
};

}   // namespace Helpers
