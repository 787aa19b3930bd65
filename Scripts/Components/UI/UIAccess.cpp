#include "Scripts/Components/UI/UIAccess.h"

#include "foundation/Log.h"

namespace Components {

using foundation::Field;
using foundation::FieldRow;

template <class T> FieldTable AccessToIdentifier<T>::Fields() {
    static constexpr FieldRow rows[] = {Field<&AccessToIdentifier::UIAccessIdentifier>(),
                                        Field<&AccessToIdentifier::Value>()};
    return rows;
}

FieldTable UIAccessMonoComponent::Fields() {
    static constexpr FieldRow rows[] = {
        Field<&UIAccessMonoComponent::Actors>(),           Field<&UIAccessMonoComponent::Images>(),
        Field<&UIAccessMonoComponent::Buttons>(),          Field<&UIAccessMonoComponent::RectTransforms>(),
        Field<&UIAccessMonoComponent::TextMeshProUGUIs>(), Field<&UIAccessMonoComponent::UIAccessMonoComponents>()};
    return rows;
}

FieldTable UIAccessPrefabs::UIAccessToPrefab::Fields() {
    static constexpr FieldRow rows[] = {Field<&UIAccessToPrefab::Identifier>(), Field<&UIAccessToPrefab::Prfb>()};
    return rows;
}

FieldTable UIAccessPrefabs::Fields() {
    static constexpr FieldRow rows[] = {Field<&UIAccessPrefabs::UIAccessToPrefabs>()};
    return rows;
}

const engine::Prefab* UIAccessPrefabs::GetPrefab(std::int32_t id) const {
    for (const UIAccessToPrefab& access : UIAccessToPrefabs)
        if (access.Identifier == id) return access.Prfb.get();
    foundation::Log::Error("we dont have such prfb for id " + std::to_string(id), Object().Name());
    return nullptr;
}

}   // namespace Components
