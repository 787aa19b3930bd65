// A modifier changes one number of a counter: it adds, subtracts, multiplies or divides, by a plain value or by
// percent. All who use it share the one object, and know it by its GUID.
#pragma once

#include "foundation/FieldTable.h"
#include "foundation/Guid.h"
#include "foundation/Ref.h"

#include <cstdint>
#include <functional>
#include <string_view>
#include <utility>

namespace VOSKFramework::Core {

// Modifiers of one counter apply in this order.
enum class ModifierCalculationType { Add, Subtract, Multiply, Divide };
enum class ModifierValueType { Value, Percent };

// One step: the value, changed by a modifier with this parameter. -1 when it can't be calculated.
struct ModifiersCalculation {
    static float GetResult(float modifiedValue, float parametr, ModifierCalculationType, ModifierValueType);
    static int GetResult(int modifiedValue, int parametr, ModifierCalculationType, ModifierValueType);
};

template <class T = void> class IModifier;   // T is float or int; the default stands for any modifier

template <> class IModifier<void> : public foundation::Counted {
public:
    virtual std::int32_t ModifierID() const = 0;   // id of the asset that it comes from
    virtual const foundation::Guid& ModifierGuid() const = 0;
    virtual ModifierCalculationType GetCalculationType() const = 0;
    virtual ModifierValueType GetModifierType() const = 0;
};

template <class T> class IModifier : public IModifier<> {
public:
    virtual T GetValue() const = 0;
    virtual void Modify(T& currentMod) const = 0;
};

// The modifier's calculation type; throws when there is no modifier, or when the calculation is none of the four.
ModifierCalculationType CheckedKind(const IModifier<>* modifier);

template <class T> class BaseModifier : public IModifier<T> {
public:
    friend bool operator==(const BaseModifier& a, const BaseModifier& b) {
        return a.ModifierGuid() == b.ModifierGuid();
    }
};

template <class T> class DefaultModifier : public BaseModifier<T> {
public:
    std::int32_t ModifierID() const override { return Id; }
    const foundation::Guid& ModifierGuid() const override { return Guid; }
    ModifierCalculationType GetCalculationType() const override { return CalculationType; }
    ModifierValueType GetModifierType() const override { return ValueType; }
    T GetValue() const override { return Value; }
    void Modify(T& currentMod) const override {
        currentMod = ModifiersCalculation::GetResult(currentMod, Value, CalculationType, ValueType);
    }

    T Value{};
    ModifierCalculationType CalculationType = ModifierCalculationType::Add;
    ModifierValueType ValueType = ModifierValueType::Value;
    foundation::Guid Guid;
    std::int32_t Id = 0;
};
using DefaultFloatModifier = DefaultModifier<float>;
using DefaultIntModifier = DefaultModifier<int>;

}   // namespace VOSKFramework::Core

template <class T> struct std::hash<VOSKFramework::Core::BaseModifier<T>> {
    std::size_t operator()(const VOSKFramework::Core::BaseModifier<T>& modifier) const noexcept {
        return std::hash<foundation::Guid>()(modifier.ModifierGuid());
    }
};

template <> struct foundation::EnumNames<VOSKFramework::Core::ModifierCalculationType> {
    using enum VOSKFramework::Core::ModifierCalculationType;
    static constexpr std::pair<std::string_view, VOSKFramework::Core::ModifierCalculationType> names[]{
        {"Add", Add}, {"Subtract", Subtract}, {"Multiply", Multiply}, {"Divide", Divide}};
};
template <> struct foundation::EnumNames<VOSKFramework::Core::ModifierValueType> {
    using enum VOSKFramework::Core::ModifierValueType;
    static constexpr std::pair<std::string_view, VOSKFramework::Core::ModifierValueType> names[]{{"Value", Value},
                                                                                                 {"Percent", Percent}};
};
