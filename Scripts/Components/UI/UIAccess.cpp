/*
 * Describes the named parts and the templates of a window as field tables, and finds a template by
 * its identifier. The part getters and GetPrefab both scan their lists in order and stop at the
 * first match.
 */
#include "Scripts/Components/UI/UIAccess.h"

#include "foundation/Fields.h"
#include "foundation/Log.h"

namespace Components {

// One body serves all the access lists, since their entries differ only in the type of Value.
template <class T> FieldTable AccessToIdentifier<T>::Fields() {
    return foundation::TableOf<&AccessToIdentifier::UIAccessIdentifier, &AccessToIdentifier::Value>();
}

FieldTable UIAccessMonoComponent::Fields() {
    return foundation::TableOf<&UIAccessMonoComponent::Actors, &UIAccessMonoComponent::Images,
                               &UIAccessMonoComponent::Buttons, &UIAccessMonoComponent::RectTransforms,
                               &UIAccessMonoComponent::TextMeshProUGUIs,
                               &UIAccessMonoComponent::UIAccessMonoComponents>();
}

FieldTable UIAccessPrefabs::UIAccessToPrefab::Fields() {
    return foundation::TableOf<&UIAccessToPrefab::Identifier, &UIAccessToPrefab::Prfb>();
}

FieldTable UIAccessPrefabs::Fields() { return foundation::TableOf<&UIAccessPrefabs::UIAccessToPrefabs>(); }

// Only an identifier without an entry is logged. A matching entry ends the search and returns what
// its reference holds.
const engine::Prefab* UIAccessPrefabs::GetPrefab(std::int32_t id) const {
    for (const UIAccessToPrefab& access : UIAccessToPrefabs)
        if (access.Identifier == id) return access.Prfb.get();
    foundation::Log::Error("we dont have such prfb for id " + std::to_string(id), Object().Name());
    return nullptr;
}

}   // namespace Components
