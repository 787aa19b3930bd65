/*
 * Builds one skin at Init out of the skins that are named in the component's data.
 */
#include "Scripts/Components/Presentation/SpineCombineSkinComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable SpineCombineSkinComponent::Fields() {
    return foundation::TableOf<&SpineCombineSkinComponent::skeletonDataAsset, &SpineCombineSkinComponent::skin>();
}

void SpineCombineSkinComponent::Init() {
    // Assigned anew before the check, so a repeated Init doesn't pile up parts and missing data
    // leaves an empty skin.
    CombinedSkin = {.name = "Combined Skin"};
    if (!HasData()) return;
    for (const std::string& name : skin)
        if (const Skin* const part = skeletonDataAsset->skins.Find(name)) CombinedSkin.Add(*part);
}

}   // namespace Components
