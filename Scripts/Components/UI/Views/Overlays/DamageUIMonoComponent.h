#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Text.h"
#include "framework/core/helpers/MathHelpers.h"
#include "framework/engine-binding/Names.h"

namespace Components {

/// [UI, Damage] One damage number, which rises, shrinks and fades. ShowDamageGlobalSystem advances it.
class DamageUIMonoComponent final : public BehaviourOf<DamageUIMonoComponent> {
public:
    static FieldTable Fields();

    void EnableAnimation(float value, const Colour& colour);   // starts from where the view stands
    void UpdateAnimation();
    float Progress() const { return progress; }   // 1 or more: finished

private:
    void Draw();

    foundation::Needed<Link<Text>> DamageText;
    float verticalMove = 2;          // in units of the canvas
    float verticalMoveTime = 0.5f;   // seconds
    float scale = 0.5f;              // at the end
    Helpers::Range fade{0, 1};       // the alpha goes from Max to Min; above 1 the number stays opaque for a while
    float progress = 0;
    glm::vec3 localPosition{0};   // at the start
};

}   // namespace Components
