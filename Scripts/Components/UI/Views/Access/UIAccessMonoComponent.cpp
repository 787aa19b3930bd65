/*
 * Describes a view's named parts as field tables, one access list for each kind of part. The
 * single getters stop at the first entry with the identifier and return its link even if that is
 * empty, while the plural ones skip empty links and collect the rest. Generic lookups go through
 * scene objects and then ask each for the wanted type.
 */
#include "Scripts/Components/UI/Views/Access/UIAccessMonoComponent.h"

#include "foundation/Fields.h"

// Pairs each list kind with its spelling in data, so a new enumerator needs a row here.
template <> struct foundation::EnumNames<Components::UIAccessType> {
    using enum Components::UIAccessType;
    static constexpr std::pair<std::string_view, Components::UIAccessType> names[] = {{"Actor", Actor},
                                                                                      {"Image", Image},
                                                                                      {"Button", Button},
                                                                                      {"CanvasGroup", CanvasGroup},
                                                                                      {"RectTransform", RectTransform},
                                                                                      {"Text", Text},
                                                                                      {"Generic", Generic},
                                                                                      {"UIAccess", UIAccess}};
};

namespace Components {

// Shared by all the lists, whatever type Value links to.
template <class T> FieldTable AccessToIdentifier<T>::Fields() {
    return foundation::TableOf<&AccessToIdentifier::UIAccessIdentifier, &AccessToIdentifier::Value>();
}

// A new access list must be added here as well as in the class to be part of the table.
FieldTable UIAccessMonoComponent::Fields() {
    using Self = UIAccessMonoComponent;
    return foundation::TableOf<&Self::Actors, &Self::Images, &Self::Buttons, &Self::CanvasGroups, &Self::RectTransforms,
                               &Self::TextMeshProUGUIs, &Self::GenericAccess, &Self::UIAccessMonoComponents>();
}

FieldTable UIAccessGenericTagMonoComponent::Fields() {
    return foundation::TableOf<&UIAccessGenericTagMonoComponent::UIAccessType,
                               &UIAccessGenericTagMonoComponent::UIAccessIdentifier>();
}

}   // namespace Components
