// Modifiers for values that are not kept here: a value is handed in and comes back modified.
#pragma once

#include "framework/core/Component.h"
#include "framework/core/counters/ICounter.h"

#include <map>

namespace VOSKFramework::Core {

// T is the type of modifier, U that of the values.
template <class T, class U> class OutModifiersContainer : public ModifiersStack<T> {
public:
    using Entry = OwnerModifier<T>;

    // Adds nothing if a modifier of the same kind has this owner or this GUID.
    void AddUniqueModifier(const foundation::Guid& owner, const foundation::Ref<T>& modifier) {
        const auto kind = CheckedKind(modifier.get());
        const bool isPresent = std::ranges::any_of(this->modifiers, [&](const Entry& entry) {
            return entry.Kind == kind &&
                   (entry.ModifiersOwner == owner || entry.Modifier->ModifierGuid() == modifier->ModifierGuid());
        });
        if (!isPresent) this->AddModifier(owner, modifier);
    }

    void Reset() {
        this->Clear();
        this->isDirty = true;
    }

    // The last input and its result are cached.
    void GetCalculatedValue(U& value) {
        if (this->isDirty || value != previousIncomingValue) {
            previousIncomingValue = calculatedValue = value;
            for (const Entry& entry : this->Modifiers()) entry.Modifier->Modify(calculatedValue);
            this->isDirty = false;
        }
        value = calculatedValue;
    }

private:
    U previousIncomingValue{}, calculatedValue{};
};

}   // namespace VOSKFramework::Core

namespace Components {

// A component that holds out-modifiers by key.
class OutModifiersFloatHolderComponent : public BaseComponent, public IOutCompositeModifier<float> {
public:
    using ModifierRef = Ref<IModifier<float>>;

    void Calculate(std::int32_t key, float& value) override;
    void AddModifier(std::int32_t key, const foundation::Guid& owner, const ModifierRef& modifier) override;
    void AddUniqueModifier(std::int32_t key, const foundation::Guid& owner, const ModifierRef& modifier) override;
    void RemoveModifier(std::int32_t key, const foundation::Guid& owner, const ModifierRef& modifier) override;
    void Reset() override;

protected:
    OutModifiersFloatHolderComponent() = default;   // only for subclasses

private:
    std::map<std::int32_t, OutModifiersContainer<IModifier<float>, float>> outModifiers;
};

}   // namespace Components
