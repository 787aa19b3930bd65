/*
 * Builds one sequence from a list of sprites and plays it on a single image. The timing is read
 * while the sequence is built, so Init must come before PlayComics and does not alter a running
 * show.
 */
#include "Scripts/Components/Comics/Views/ComicFrameMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable ComicFrameMonoComponent::Fields() { return foundation::TableOf<&ComicFrameMonoComponent::frame>(); }

void ComicFrameMonoComponent::Init(float hiddenAlpha, float shownAlpha, float fadeSeconds, Ease fadeEase,
                                   float frameSeconds) {
    startFade = hiddenAlpha;
    endFade = shownAlpha;
    duration = fadeSeconds;
    ease = fadeEase;
    frameTime = frameSeconds;
}

void ComicFrameMonoComponent::PlayComics(const std::vector<AssetRef<Sprite>>& sprites) {
    StopComics();
    Sequence show;
    for (const AssetRef<Sprite>& sprite : sprites) {
        // The lambda keeps its own copy of the reference, as the caller's list may be gone when it
        // runs.
        show.Call([this, sprite] {
            if (frame) frame->SetSprite(sprite.get());
        });
        // With fades of 0.5 s and a frame time of 2 s, each picture takes 3 s.
        show.Append(Fade(startFade, endFade)).Wait(frameTime).Append(Fade(endFade, startFade));
    }
    comicsSequence = show.OnComplete([this] { ComicsEnd.Invoke(); }).TieTo(Object()).Start();
}

Tween ComicFrameMonoComponent::Fade(float from, float to) {
    const auto setAlpha = [this](float alpha) {
        if (frame) frame->colour.a = alpha;
    };
    return TweenValue(from, to, duration, setAlpha).SetEase(ease);
}

}   // namespace Components
