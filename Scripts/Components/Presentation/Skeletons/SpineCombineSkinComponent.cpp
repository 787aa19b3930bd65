/*
 * Builds one combined skin from the listed skins of a skeleton. CheckFields reports unknown names,
 * and Init skips them.
 */
#include "Scripts/Components/Presentation/Skeletons/SpineCombineSkinComponent.h"

#include "foundation/Fields.h"
#include "foundation/Log.h"

namespace Components {

FieldTable SpineCombineSkinComponent::Fields() {
    return foundation::TableOf<&SpineCombineSkinComponent::skeletonDataAsset, &SpineCombineSkinComponent::skin>();
}

// An unknown skin is reported but not refused: the figure still shows its other skins.
void SpineCombineSkinComponent::CheckFields(const foundation::Where& where) const {
    // Without skeleton data, every listed name is reported.
    for (const std::string& name : skin)
        if (!HasData() || !skeletonDataAsset->skins.Find(name))
            foundation::Log::Error(where.Text() + ".skin names \"" + name + "\", which is no skin of its skeleton");
}

void SpineCombineSkinComponent::Init() {
    // Starting from an empty skin keeps a repeated Init from adding to the old result. Without
    // skeleton data it stays empty.
    CombinedSkin = {.name = "Combined Skin"};
    if (!HasData()) return;
    for (const std::string& name : skin)
        if (const Skin* const part = skeletonDataAsset->skins.Find(name)) CombinedSkin.Add(*part);
}

}   // namespace Components
