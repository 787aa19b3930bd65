/*
 * Keeps a separate container of modifiers for each key and runs the values that callers hand in
 * through it. Adding creates the container for a new key, while calculating and removing leave an
 * unknown key alone. Reset empties the containers but keeps their keys.
 */
#include "framework/core/counters/OutModifiers.h"

namespace Components {

void OutModifiersFloatHolderComponent::Calculate(std::int32_t key, float& value) {
    if (const auto found = outModifiers.find(key); found != outModifiers.end()) found->second.GetCalculatedValue(value);
}

void OutModifiersFloatHolderComponent::AddModifier(std::int32_t key, const foundation::Guid& owner,
                                                   const ModifierRef& modifier) {
    // The container is created before the modifier is checked, so a null modifier throws and
    // leaves an empty container, which changes no values.
    outModifiers[key].AddModifier(owner, modifier);
}

void OutModifiersFloatHolderComponent::AddUniqueModifier(std::int32_t key, const foundation::Guid& owner,
                                                         const ModifierRef& modifier) {
    outModifiers[key].AddUniqueModifier(owner, modifier);
}

void OutModifiersFloatHolderComponent::RemoveModifier(std::int32_t key, const foundation::Guid& owner,
                                                      const ModifierRef& modifier) {
    if (const auto found = outModifiers.find(key); found != outModifiers.end())
        found->second.RemoveModifier(owner, modifier);
}

void OutModifiersFloatHolderComponent::Reset() {
    for (auto& [key, container] : outModifiers) container.Reset();
}

}   // namespace Components
