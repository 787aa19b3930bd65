// The numbers that entities carry, such as health, speed and gold. A counter is known by the id of its name.
#pragma once

#include "framework/core/counters/ModifiersContainer.h"

#include <cstdint>

namespace VOSKFramework::Core {

template <class T> class ReactiveValue;

template <class T = void> class ICounter;   // T is float or int; the default stands for any counter

// One counter implements several of these interfaces, so the bases are virtual.
template <> class ICounter<void> {
public:
    virtual std::int32_t Id() const = 0;
};

template <class T> class ICounter : public virtual ICounter<> {
public:
    virtual T Value() const = 0;
    virtual void SetValue(T value) = 0;
    virtual void ChangeValue(T value) = 0;   // adds it
};

class ICostCounter : public virtual ICounter<int> {};   // a price, named like the counter that pays it

class ISubCounter : public virtual ICounter<> {
public:
    virtual std::int32_t SubId() const = 0;   // a group id that addresses several counters
};

template <class T> class IBaseValue : public virtual ICounter<T> {
public:
    virtual T GetBaseValue() const = 0;
    virtual void SetupBaseValue(T newBaseValue) = 0;
};

template <class T> class IMaxValue {
public:
    virtual T MaxValue() const = 0;
};

template <class T> class IReactiveCounter : public virtual ICounter<T> {
public:
    virtual Core::ReactiveValue<T>& ReactiveValue() = 0;
};

// ---- counters with modifiers: an owner is whoever attaches one and takes it back ------------------

class IResetModifiers {
public:
    virtual void Reset() = 0;   // takes all modifiers off
};

template <class T> class IMofifiersProcessor : public virtual IResetModifiers {
public:
    virtual void AddModifier(const foundation::Guid& owner, const foundation::Ref<IModifier<T>>& modifier) = 0;
    virtual void AddUniqueModifier(const foundation::Guid& owner, const foundation::Ref<IModifier<T>>& modifier) = 0;
    virtual void RemoveModifier(const foundation::Guid& owner, const foundation::Ref<IModifier<T>>& modifier,
                                bool unique) = 0;
    virtual void RemoveModifier(const foundation::Guid& modifierGuid, bool unique) = 0;
    virtual void RemoveModifier(std::int32_t modifierId, bool unique) = 0;
    virtual void Setup(std::int32_t counterId, T baseValue) = 0;
    virtual ModifiersWalk<IModifier<T>> GetModifiers() const = 0;
    virtual void SetIsDirty() = 0;   // after a change within a modifier
    virtual T GetForceCalculatedValue() = 0;
};

template <class T> class ICounterModifiable : public virtual ICounter<T>, public IMofifiersProcessor<T> {
public:
    virtual T SetupValue() const = 0;
};

// ---- many values under one counter, by key --------------------------------------------------------

template <class T> class ICompositeCounter : public virtual ICounter<> {
public:
    virtual T GetValue(std::int32_t key) const = 0;
    virtual void SetValue(std::int32_t key, T value) = 0;
    virtual void ChangeValue(std::int32_t key, T value) = 0;
};

template <class T> class ICompositeGetValue : public virtual ICounter<> {
public:
    virtual ICounter<T>* Current() const = 0;
    virtual ICompositeGetValue* Prev() const = 0;
    virtual ICompositeGetValue* Next() const = 0;
};

template <class T> class IMofifiersCompositeProcessor : public virtual IResetModifiers {
public:
    virtual void AddModifier(std::int32_t key, const foundation::Guid& owner,
                             const foundation::Ref<IModifier<T>>& modifier) = 0;
    virtual void AddUniqueModifier(std::int32_t key, const foundation::Guid& owner,
                                   const foundation::Ref<IModifier<T>>& modifier) = 0;
    virtual void RemoveModifier(std::int32_t key, const foundation::Guid& owner,
                                const foundation::Ref<IModifier<T>>& modifier) = 0;
};

template <class T>
class ICompositeCounterModifiable : public ICompositeCounter<T>, public IMofifiersCompositeProcessor<T> {
public:
    virtual ICompositeGetValue<T>* GetCompositeValue() const = 0;
    virtual bool ContainsId(std::int32_t id) const = 0;
};

template <class T> class IOutCompositeModifier : public IMofifiersCompositeProcessor<T> {
public:
    virtual void Calculate(std::int32_t key, T& value) = 0;
};

}   // namespace VOSKFramework::Core
