// Small animations of a view's elements, set up in its prefab. They run on while the game is paused.
//
//     {"type": "UiTweener", "values": {"m_playOnAwake": true, "m_animTweenObjs": [
//         {"m_tweenAnimType": "CanvasGroup", "m_rect": "Frame", "m_time": 0.15}]}}
#pragma once

#include "engine/render/Colour.h"
#include "engine/scene/Prefab.h"
#include "engine/tween/Curve.h"
#include "engine/tween/Tween.h"
#include "engine/ui/RectTransform.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace Components {

enum class TweenAnimType { Rotate, Scale, MoveToAnchoredPosition, Color, FillAmount, CanvasGroup };

// One tween of one element.
struct UiAnimTweenObj {
    static FieldTable Fields();

    Components::TweenAnimType TweenAnimType = Components::TweenAnimType::Rotate;
    foundation::Needed<Link<RectTransform>> Rect;
    glm::vec3 StartValue{0}, EndValue{0};   // angles in degrees, a scale or an anchored position
    Colour StartColor, EndColor;
    float StartAlpha = 0, EndAlpha = 1;   // a canvas group's alpha, or an image's fill amount
    bool ChangeInteractable = false;      // a canvas group takes no touches unless it is opaque
    float Time = 0, Delay = 0;            // seconds
    bool NeedLoop = false;
    Loop LoopTweenType = Loop::Restart;
    Curve AnimCurveType{{{0, 0, 1, 1}, {1, 1, 1, 1}}};
};

class IUITweener {
public:
    virtual std::int32_t ID() const = 0;
    virtual void Play(std::function<void()> onComplete = {}) = 0;
    virtual void Stop() = 0;
};

/// [UI, Animation] Plays the tweens of a view's elements when the view appears, or when code asks.
class UiTweener final : public BehaviourOf<UiTweener>, public IUITweener {
public:
    static FieldTable Fields();

    void OnEnabled() override;
    void OnDestroyed() override { Stop(); }

    std::int32_t ID() const override { return actionIdentifier; }
    // The callback comes after the longest delay plus time, even after Stop, unless the view is gone by then.
    void Play(std::function<void()> onComplete = {}) override;
    void Stop() override;
    void Restart();

    bool IsPlaying() const;
    float GetLongestTime() const;   // delays do not count
    bool HaveAnyLoopTween() const;

private:
    struct RunningTween {
        const UiAnimTweenObj* element;
        Tween tween;
    };
    void StartTween(const UiAnimTweenObj& element);

    ActionIdentifier actionIdentifier;
    bool m_playOnAwake = false;
    std::vector<UiAnimTweenObj> m_animTweenObjs;
    std::vector<RunningTween> m_tweensMap;
};

// Plays several tweeners at once.
class UiTweenPlayer final : public BehaviourOf<UiTweenPlayer> {
public:
    static FieldTable Fields();
    void Play();

private:
    std::vector<Link<UiTweener>> m_tweeners;
};

}   // namespace Components
