/*
 * Declares the loading screen, which shows progress and can let touches through its images or stop
 * them. SetRaycastBlock has an effect only after OnCreated has filled the image list.
 */
#pragma once

#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

class LoadingScreenMonoComponent final : public BehaviourOf<LoadingScreenMonoComponent> {
public:
    static FieldTable Fields();
    void OnCreated() override;

    void SetProgress(float progress);   // from 0 to 1
    void SetRaycastBlock(bool blocksTouches);

private:
    foundation::Needed<Link<Slider>> progressBar;
    foundation::Needed<Link<Text>> progressText;
    std::vector<Handle<Image>> images;
};

}   // namespace Components
