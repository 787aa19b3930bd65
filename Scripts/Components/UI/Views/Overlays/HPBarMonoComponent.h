/*
 * Gives callers separate control over a health bar's fill, its number and whether that number
 * shows.
 */
#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// The parts of a health bar's view.
class HPBarMonoComponent final : public BehaviourOf<HPBarMonoComponent> {
public:
    static FieldTable Fields();

    // The amount is passed on without clamping, so the caller must keep it in range.
    void SetFillAmount(float amount) { fillImage->fillAmount = amount; }   // from 0 to 1
    void SetValue(float health);
    // Hides only the number's object, not the fill.
    void ShowValue(bool isShown) { hpValueText->Object().SetActive(isShown); }

private:
    foundation::Needed<Link<Image>> fillImage;
    foundation::Needed<Link<Text>> hpValueText;
};

}   // namespace Components
