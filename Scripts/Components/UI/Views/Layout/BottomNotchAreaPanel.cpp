/*
 * Turns the height below the safe area into an anchor, which is a share of the picture's height.
 */
#include "Scripts/Components/UI/Views/Layout/BottomNotchAreaPanel.h"

#include "engine/ui/Canvases.h"
#include "engine/ui/RectTransform.h"

namespace Components {

void BottomNotchAreaPanel::OnEnabled() {
    const Canvases& screen = Canvases::Current();
    // A safe area starting at 100 in a picture 2000 high gives a top anchor of 0.05.
    if (RectTransform* const rect = RectTransform::Of(Object()))
        rect->SetAnchors({0, 0}, {1, screen.SafeArea().min.y / screen.PictureSize().y});
}

}   // namespace Components
