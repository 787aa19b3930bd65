/*
 * Turns a base value and its modifiers into a result and caches it. Changes only mark the cache as
 * stale, and the next read calculates again. In the general container each modifier works on the
 * result of the one before, while the last class here measures each on the value passed in and
 * gathers the results.
 */
#include "framework/core/counters/ModifiersContainer.h"

namespace VOSKFramework::Core {

template <class T> void ModifiersContainer<T>::SetBaseValue(T value) {
    baseValue = value;
    SetDirty();
}

template <class T> T ModifiersContainer<T>::GetCalculatedValue() const {
    // The overload with a parameter is virtual, so a subclass's formula fills this same cache. If
    // it throws, the flag stays set and the next read tries again.
    if (this->isDirty) calculatedValue = GetCalculatedValue(baseValue);
    this->isDirty = false;
    return calculatedValue;
}

template <class T> T ModifiersContainer<T>::GetForceCalculatedValue() {
    SetDirty();
    return GetCalculatedValue();
}

template <class T> T ModifiersContainer<T>::GetCalculatedValue(T value) const {
    // The order by kind decides the result: 100 with Add 20 and Multiply by 2 gives 240, even if
    // the multiplier was added first.
    for (const Entry& entry : this->Modifiers()) entry.Modifier->Modify(value);
    return value;
}

template <class T>
void ModifiersContainer<T>::AddUniqueModifier(foundation::Guid owner, const foundation::Ref<IModifier<T>>& modifier) {
    // Must come before the search, which dereferences the modifier. The owner isn't compared, so a
    // second owner can't add the same modifier again under the same kind.
    const auto kind = CheckedKind(modifier.get());
    const bool isPresent = std::ranges::any_of(this->modifiers, [&](const Entry& entry) {
        return entry.Kind == kind && entry.Modifier->ModifierGuid() == modifier->ModifierGuid();
    });
    if (!isPresent) this->AddModifier(owner, modifier);
}

template <class T> void ModifiersContainer<T>::RemoveModifier(foundation::Guid modifierGuid, bool unique) {
    this->Remove(unique, [&](const Entry& entry) { return entry.Modifier->ModifierGuid() == modifierGuid; });
}

template <class T> void ModifiersContainer<T>::RemoveModifier(std::int32_t modifierId, bool unique) {
    this->Remove(unique, [&](const Entry& entry) { return entry.Modifier->ModifierID() == modifierId; });
}

template <class T> void ModifiersContainer<T>::Reset() {
    this->Clear();
    // Clear leaves the flag alone, so without this the next read would return the result from
    // before the reset.
    SetDirty();
}

// The member bodies are visible only here and the header declares these two extern, so another
// number type needs its own line.
template class ModifiersContainer<float>;
template class ModifiersContainer<int>;

float BaseValueModifiersFloatContainer::GetCalculatedValue(float value) const {
    float result = value;
    for (const Entry& entry : Modifiers()) {
        const bool isPercent = entry.Modifier->GetModifierType() == ModifierValueType::Percent;
        float modified = value;
        entry.Modifier->Modify(modified);
        switch (entry.Kind) {
            case ModifierCalculationType::Add:
                // A percentage is taken of the passed value, not of the running result: with 200
                // passed in and 250 reached so far, 10 percent adds 220 - 200 = 20 and gives 270.
                // A plain number doesn't depend on the base, so it goes straight onto the result.
                if (isPercent)
                    result += modified - value;
                else
                    entry.Modifier->Modify(result);
                break;
            case ModifierCalculationType::Subtract:
                if (isPercent)
                    result -= modified;
                else
                    entry.Modifier->Modify(result);
                break;
            case ModifierCalculationType::Multiply:
                result += modified;
                break;
            case ModifierCalculationType::Divide:
                result -= modified;
                break;
        }
    }
    return result;
}

}   // namespace VOSKFramework::Core
