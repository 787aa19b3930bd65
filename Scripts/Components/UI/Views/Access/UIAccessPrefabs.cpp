/*
 * Describes a view's list of templates as fields and finds one by identifier, scanning in list
 * order.
 */
#include "Scripts/Components/UI/Views/Access/UIAccessPrefabs.h"

#include "foundation/Fields.h"
#include "foundation/Log.h"

namespace Components {

FieldTable UIAccessPrefabs::UIAccessToPrefab::Fields() {
    return foundation::TableOf<&UIAccessToPrefab::Identifier, &UIAccessToPrefab::Prfb>();
}

FieldTable UIAccessPrefabs::Fields() { return foundation::TableOf<&UIAccessPrefabs::UIAccessToPrefabs>(); }

// The error names the object that holds the list. It is written only when no entry matches, not
// when a matching entry's reference yields null.
const Prefab* UIAccessPrefabs::GetPrefab(std::int32_t id) const {
    for (const UIAccessToPrefab& access : UIAccessToPrefabs)
        if (access.Identifier == id) return access.Prfb.get();
    foundation::Log::Error("we dont have such prfb for id " + std::to_string(id), Object().NameInLog());
    return nullptr;
}

}   // namespace Components
