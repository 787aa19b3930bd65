/*
 * Builds tweens from the element descriptions of a view and keeps handles to the ones it started.
 * Play walks the elements, StartTween replaces an older tween of the same kind on the same
 * rectangle, and TweenOf picks the property to animate. Stop, Restart and IsPlaying work on the
 * stored handles, while GetLongestTime and HaveAnyLoopTween read only the descriptions.
 * UiTweenPlayer passes Play on to several tweeners.
 */
#include "Scripts/Components/UI/Views/Tweens/UiTweener.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "foundation/Fields.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <stdexcept>

// Gives the text names under which the tween types are known to the field table; a new enumerator
// needs an entry here and a case in TweenOf.
template <> struct foundation::EnumNames<Components::TweenAnimType> {
    using enum Components::TweenAnimType;
    static constexpr std::pair<std::string_view, Components::TweenAnimType> names[] = {
        {"Rotate", Rotate}, {"Scale", Scale},           {"MoveToAnchoredPosition", MoveToAnchoredPosition},
        {"Color", Color},   {"FillAmount", FillAmount}, {"CanvasGroup", CanvasGroup}};
};

namespace Components {

namespace {

void SetTouchable(CanvasGroup& group, bool isTouchable) { group.isInteractable = group.blocksRaycasts = isTouchable; }

// Touch handling changes only if the element asks for it; otherwise the tween moves alpha and
// leaves the group's flags alone.
Tween FadeTween(const UiAnimTweenObj& element, CanvasGroup* group) {
    Tween fade =
        TweenValue(element.StartAlpha, element.EndAlpha, element.Time, [group](float alpha) { group->alpha = alpha; });
    if (!element.ChangeInteractable) return fade;
    // This runs while the tween is being built, so touches are off during the delay too. A fade
    // from 0 to 1 blocks them until it completes; a fade from 1 to 0 leaves them blocked.
    if (element.StartAlpha < 1 || element.EndAlpha < 1) SetTouchable(*group, false);
    // An end alpha within 0.1 of 1 counts as opaque: 0.95 turns touches back on, 0.8 does not.
    if (std::abs(element.EndAlpha - 1) < 0.1f) fade.OnComplete([group] { SetTouchable(*group, true); });
    return fade;
}

// Nothing if the element lacks the part that its type of tween works on. The caller ties the tween to the element.
std::optional<Tween> TweenOf(const UiAnimTweenObj& element) {
    // The setters below use this pointer unchecked, which holds because Play skips elements
    // without a Rect.
    RectTransform* const rect = element.Rect.get();
    const auto vectorTween = [&](auto set) {
        return TweenValue(element.StartValue, element.EndValue, element.Time, set);
    };
    switch (element.TweenAnimType) {
        case TweenAnimType::Rotate:
            return vectorTween([rect](glm::vec3 angles) { rect->GetTransform().SetLocalEulerAngles(angles); });
        case TweenAnimType::Scale:
            return vectorTween([rect](glm::vec3 scale) { rect->GetTransform().SetLocalScale(scale); });
        case TweenAnimType::MoveToAnchoredPosition:
            return vectorTween([rect](glm::vec3 position) { rect->SetAnchoredPosition(position); });
        case TweenAnimType::Color:
            if (auto* const graphic = rect->Object().Get<Graphic>())
                return TweenValue(element.StartColor, element.EndColor, element.Time,
                                  [graphic](Colour colour) { graphic->colour = colour; });
            return {};
        case TweenAnimType::FillAmount:
            if (auto* const image = rect->Object().Get<Image>())
                return TweenValue(element.StartAlpha, element.EndAlpha, element.Time,
                                  [image](float fill) { image->fillAmount = fill; });
            return {};
        case TweenAnimType::CanvasGroup:
            if (auto* const group = rect->Object().Get<CanvasGroup>()) return FadeTween(element, group);
            return {};
    }
    // Each enumerator returns above, so only a value outside the enum gets here.
    throw std::out_of_range("unknown TweenAnimType");
}

}   // namespace

FieldTable UiAnimTweenObj::Fields() {
    using foundation::Renamed;
    using Self = UiAnimTweenObj;
    // The second argument is the name used in prefab data, which differs from the member name;
    // changing it would stop existing prefabs from matching.
    return foundation::TableOf<Renamed<&Self::TweenAnimType, "m_tweenAnimType">, Renamed<&Self::Rect, "m_rect">,
                               Renamed<&Self::StartValue, "m_startValue">, Renamed<&Self::EndValue, "m_endValue">,
                               Renamed<&Self::StartColor, "m_startColor">, Renamed<&Self::EndColor, "m_endColor">,
                               Renamed<&Self::StartAlpha, "m_startAlpha">, Renamed<&Self::EndAlpha, "m_endAlpha">,
                               Renamed<&Self::ChangeInteractable, "m_changeInteractable">,
                               Renamed<&Self::Time, "m_time">, Renamed<&Self::Delay, "m_delay">,
                               Renamed<&Self::NeedLoop, "m_needLoop">, Renamed<&Self::LoopTweenType, "m_loopType">,
                               Renamed<&Self::AnimCurveType, "m_animCurveType">>();
}

FieldTable UiTweener::Fields() {
    return foundation::TableOf<&UiTweener::actionIdentifier, &UiTweener::m_playOnAwake, &UiTweener::m_animTweenObjs>();
}

void UiTweener::OnEnabled() {
    if (m_playOnAwake) Play();
}

void UiTweener::Play(std::function<void()> onComplete) {
    float seconds = 0;
    for (const UiAnimTweenObj& element : m_animTweenObjs) {
        // An element without a Rect is not animated, but its delay and time still count towards
        // the wait below.
        if (element.Rect) StartTween(element);
        // Elements start together, so the wait is the longest single sum: 0.2 + 0.3 and 0 + 0.4
        // give 0.5. A looping element counts for one pass.
        seconds = std::max(seconds, element.Delay + element.Time);
    }
    // This sequence is not entered in m_tweensMap, which is why Stop does not cancel the callback.
    if (onComplete) Sequence().Wait(seconds).Call(std::move(onComplete)).TieTo(Object()).Start();
}

void UiTweener::StartTween(const UiAnimTweenObj& element) {
    // Only the same property of the same rectangle clashes; a Scale and a Rotate on one rectangle
    // may run together.
    for (auto& [other, tween] : m_tweensMap)
        if (other->Rect.get() == element.Rect.get() && other->TweenAnimType == element.TweenAnimType) tween.Kill();
    // Drops the entries that no longer run, so that repeated plays do not make the list grow
    // without end.
    std::erase_if(m_tweensMap, [](const RunningTween& running) { return !running.tween.IsRunning(); });

    std::optional<Tween> tween = TweenOf(element);
    if (!tween) return;
    tween->SetEase(element.AnimCurveType).SetLoops(element.NeedLoop ? -1 : 1, element.LoopTweenType);
    tween->SetDelay(element.Delay).SetUnscaled().TieTo(element.Rect->Object()).Start();
    // The entry points into m_animTweenObjs, so that vector must not be resized or replaced while
    // entries remain.
    m_tweensMap.push_back({&element, *tween});
}

void UiTweener::Stop() {
    for (RunningTween& running : m_tweensMap) running.tween.Kill();
    m_tweensMap.clear();
}

void UiTweener::Restart() {
    Stop();
    Play();
}

bool UiTweener::IsPlaying() const { return std::ranges::any_of(m_tweensMap, &Tween::IsRunning, &RunningTween::tween); }

float UiTweener::GetLongestTime() const {
    // The empty case is handled first because max_element would return the end iterator, which
    // must not be dereferenced.
    return m_animTweenObjs.empty() ? 0 : std::ranges::max_element(m_animTweenObjs, {}, &UiAnimTweenObj::Time)->Time;
}

bool UiTweener::HaveAnyLoopTween() const { return std::ranges::any_of(m_animTweenObjs, &UiAnimTweenObj::NeedLoop); }

FieldTable UiTweenPlayer::Fields() { return foundation::TableOf<&UiTweenPlayer::m_tweeners>(); }

void UiTweenPlayer::Play() {
    for (const Link<UiTweener>& tweener : m_tweeners)
        if (tweener) tweener->Play();
}

}   // namespace Components
