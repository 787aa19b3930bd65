#include "Scripts/Components/UI/UIAccess.h"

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

}   // namespace Components
