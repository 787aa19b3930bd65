#pragma once

#include "Scripts/Components/Presentation/Views/Hits/IDamageFX.h"
#include "Scripts/Components/UI/TweenParams.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// Ramps a value linearly from the fade's start to its target after each hit; a derived class shows that value. The
// fade's delay and easing are not used.
class HitFlash : public Behaviour, public IDamageFX {
public:
    static FieldTable Fields();
    void PlayAnimation() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    virtual void Apply(float value) = 0;
    void Finish();

    foundation::Needed<AssetRef<::Tweens::FadeParamsBluePrint>> fadeParamsBluePrint;
    bool isFlashing = false;
    float time = 0;   // seconds since the hit
};

}   // namespace Components
