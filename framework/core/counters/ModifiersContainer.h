// The modifiers of one number, each with the owner that added it, and what they make of a base value.
//
// They stand and apply by kind of calculation: first all that add, then those that subtract, multiply and divide.
// Within a kind they keep the order in which they came.
#pragma once

#include "foundation/Guid.h"
#include "foundation/Ref.h"
#include "framework/core/counters/Modifiers.h"

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <iterator>
#include <optional>
#include <stdexcept>
#include <vector>

namespace VOSKFramework::Core {

template <class T> struct OwnerModifier {
    foundation::Guid ModifiersOwner;
    foundation::Ref<T> Modifier;
    ModifierCalculationType Kind;   // recorded when added, since a modifier may change
};

template <class T> class ModifiersStack;

// The modifiers, for a range-for. If one comes or goes during the walk, its next step throws.
template <class T> class ModifiersWalk {
public:
    explicit ModifiersWalk(const ModifiersStack<T>& stack) : stack(&stack), changes(stack.changes) {}

    ModifiersWalk begin() const { return ModifiersWalk(*stack); }
    std::default_sentinel_t end() const { return {}; }
    bool empty() const { return begin() == end(); }

    OwnerModifier<T> operator*() const { return stack->modifiers[index]; }   // a copy: a modifier may remove itself
    void operator++() {
        if (changes != stack->changes) throw std::logic_error("the modifiers were changed while they were walked");
        ++index;
    }
    bool operator==(std::default_sentinel_t) const { return index == stack->modifiers.size(); }

private:
    const ModifiersStack<T>* stack;
    std::size_t changes, index = 0;
};

// T is the type of modifier.
template <class T> class ModifiersStack {
public:
    using Entry = OwnerModifier<T>;

    ModifiersWalk<T> Modifiers() const { return ModifiersWalk<T>(*this); }
    template <class Predicate> bool Contains(Predicate predicate) const {
        for (const Entry& entry : Modifiers())
            if (predicate(*entry.Modifier)) return true;
        return false;
    }

    void AddModifier(foundation::Guid owner, const foundation::Ref<T>& modifier) {
        const auto kind = CheckedKind(modifier.get());
        modifiers.insert(std::ranges::upper_bound(modifiers, kind, {}, &Entry::Kind), Entry{owner, modifier, kind});
        ++changes;
        isDirty = true;
    }
    // Removes this owner's entries with the modifier's GUID; if `unique`, only the first.
    void RemoveModifier(foundation::Guid owner, const foundation::Ref<T>& modifier, bool unique = false) {
        const T* const object = modifier.get();
        Remove(unique, [owner, object, kind = CheckedKind(object), guid = object->ModifierGuid()](const Entry& entry) {
            return entry.ModifiersOwner == owner && entry.Modifier->ModifierGuid() == guid &&
                   (entry.Kind == kind || entry.Modifier == object);
        });
    }
    void RemoveModifier(foundation::Guid modifierOwner) {   // removes all modifiers of this owner
        Remove(false, [&](const Entry& entry) { return entry.ModifiersOwner == modifierOwner; });
    }
    void Clear() {   // keeps the cached result until the next change
        changes += modifiers.size();
        modifiers.clear();
    }

protected:
    // With `unique` only the first match of each kind goes.
    template <class Matches> void Remove(bool unique, Matches matches) {
        std::optional<ModifierCalculationType> removed;
        changes += std::erase_if(modifiers, [&](const Entry& entry) {
            if (!matches(entry) || (unique && removed == entry.Kind)) return false;
            removed = entry.Kind;
            return true;
        });
        isDirty = true;
    }

    std::vector<Entry> modifiers;
    mutable bool isDirty = false;   // the cached result is stale

private:
    friend class ModifiersWalk<T>;
    std::size_t changes = 0;   // how many modifiers have come or gone
};

// The base value with all modifiers. It is calculated again only when it is asked for after a change.
template <class T> class ModifiersContainer : public ModifiersStack<IModifier<T>> {
public:
    using Number = T;
    using Entry = OwnerModifier<IModifier<T>>;

    virtual ~ModifiersContainer() = default;

    void SetBaseValue(T value);
    void SetDirty() { this->isDirty = true; }
    T GetCalculatedValue() const;
    T GetForceCalculatedValue();
    virtual T GetCalculatedValue(T value) const;   // another value with the same modifiers

    // Adds nothing if a modifier of the same kind has this GUID.
    void AddUniqueModifier(foundation::Guid owner, const foundation::Ref<IModifier<T>>& modifier);
    // Removes matches of any owner; if `unique`, only the first of each kind.
    using ModifiersStack<IModifier<T>>::RemoveModifier;
    void RemoveModifier(foundation::Guid modifierGuid, bool unique);
    void RemoveModifier(std::int32_t modifierId, bool unique);
    void Reset();   // to the base value

private:
    T baseValue{};
    mutable T calculatedValue{};
};

extern template class ModifiersContainer<float>;
extern template class ModifiersContainer<int>;
using ModifiersFloatContainer = ModifiersContainer<float>;
using ModifiersIntContainer = ModifiersContainer<int>;

// Measures each modifier on the base value and puts the results together, where the others work on each other's.
// Subtract by percent, multiply and divide take or add the whole modified value, not its difference from the base.
class BaseValueModifiersFloatContainer final : public ModifiersFloatContainer {
public:
    using ModifiersFloatContainer::GetCalculatedValue;
    float GetCalculatedValue(float value) const override;
};

}   // namespace VOSKFramework::Core
