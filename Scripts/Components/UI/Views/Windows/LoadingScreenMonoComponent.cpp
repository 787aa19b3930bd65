/*
 * Shows loading progress on a bar and as a percentage, and switches touch blocking for the images
 * collected at creation.
 */
#include "Scripts/Components/UI/Views/Windows/LoadingScreenMonoComponent.h"

#include "foundation/Fields.h"

#include <string>

namespace Components {

FieldTable LoadingScreenMonoComponent::Fields() {
    return foundation::TableOf<&LoadingScreenMonoComponent::progressBar, &LoadingScreenMonoComponent::progressText>();
}

void LoadingScreenMonoComponent::OnCreated() {
    // Images that are inactive at this moment are left out, and SetRaycastBlock will not reach
    // them later.
    for (Image* const image : Object().GetAllBelow<Image>(Search::ActiveOnly)) images.emplace_back(image);
}

void LoadingScreenMonoComponent::SetProgress(float progress) {
    progressBar->SetValue(progress);
    // The cast cuts off the fraction, so 0.996 shows as 99%.
    progressText->SetText(std::to_string(static_cast<int>(progress * 100)) + "%");
}

void LoadingScreenMonoComponent::SetRaycastBlock(bool blocksTouches) {
    for (const Handle<Image>& image : images)
        if (image) image->isRaycastTarget = blocksTouches;
}

}   // namespace Components
