// Settings of single tweens, as designers fill them in. Each stands for one tween from its start to its target:
//
//     pulse.Between(pulse.StartScale, pulse.Target, setScale).TieTo(Object()).Start();
//
// Where the engine's names are in scope, write ::Tweens::ScaleParams: the engine has a class named Tweens.
#pragma once

#include "engine/assets/Asset.h"
#include "engine/tween/Tween.h"
#include "foundation/FieldTable.h"

#include <cstdint>

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace Tweens {

using foundation::FieldTable;

struct TweenParams {
    static FieldTable Fields();

    // A tween with this duration, delay and ease. The caller starts it.
    template <class Value, class Setter> engine::Tween Between(Value from, Value to, Setter set) const {
        return engine::TweenValue(from, to, Duration, set).SetDelay(Delay).SetEase(Ease);
    }

    float Duration = 0, Delay = 0;   // seconds
    engine::Ease Ease = engine::Ease::OutQuad;
};

struct AnchorMoveParams : TweenParams {
    static FieldTable Fields();
    glm::vec2 StartPosition{0}, TargetPosition{0};
};

struct CountParams : TweenParams {
    static FieldTable Fields();
    bool AddThousandsSeparator = false;
};

struct FadeParams : TweenParams {
    static FieldTable Fields();
    float StartFade = 0, TargetFade = 0;
};

struct MaxVisibleCharactersParams : TweenParams {
    static FieldTable Fields();
    std::int32_t StartValue = 0, TargetValue = 0;
};

enum class RotateMode { Shortest, Beyond360 };

struct RotationParams : TweenParams {
    static FieldTable Fields();
    glm::vec3 EndAngles() const;   // where a tween from Start ends: Target, or the same pose by the shortest way

    glm::vec3 Start{0}, Target{0};   // degrees
    RotateMode Mode = RotateMode::Beyond360;
};

struct ScaleParams : TweenParams {
    static FieldTable Fields();
    float StartScale = 0, Target = 0;
};

struct TweenLoopParams {
    static FieldTable Fields();
    std::int32_t Loops = 0;   // -1 is endless
    engine::Loop Type = engine::Loop::Restart;
};

// Settings that several views share, as an asset in assets/tween-params/.
template <class Self, class T> class TweenParamsBluePrint : public engine::AssetOf<Self> {
public:
    static constexpr std::string_view folder = "tween-params";
    const T& Data() const { return data; }

protected:
    T data;
};

class FadeParamsBluePrint final : public TweenParamsBluePrint<FadeParamsBluePrint, FadeParams> {
public:
    static FieldTable Fields();
};

}   // namespace Tweens
