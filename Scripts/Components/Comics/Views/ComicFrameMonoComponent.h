#pragma once

#include "engine/scene/Prefab.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/Event.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

// A slide show: fades sprites in and out on one image, one after another. The game's comics use FrameAnimator instead.
class ComicFrameMonoComponent final : public BehaviourOf<ComicFrameMonoComponent> {
public:
    static FieldTable Fields();

    void Init(float hiddenAlpha, float shownAlpha, float fadeSeconds, Ease fadeEase, float frameSeconds);
    void PlayComics(const std::vector<AssetRef<Sprite>>& sprites);   // replaces a running show
    void StopComics() { comicsSequence.Kill(); }

    foundation::Event<> ComicsEnd;   // not raised for a show that was stopped or replaced

private:
    Tween Fade(float from, float to);

    foundation::Needed<Link<Image>> frame;
    Tween comicsSequence;
    float startFade = 0, endFade = 1;
    float duration = 0, frameTime = 0;   // seconds of each fade, and between the two
    Ease ease = Ease::OutQuad;
};

}   // namespace Components
