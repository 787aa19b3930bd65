#pragma once

#include "Scripts/Components/Strategies/PredicatesComponent.h"
#include "engine/scene/Prefab.h"

namespace Components {

// Hides a step's hint while the player cannot follow it: a step goes on when the saw has fallen or the lobby is left.
class TutorialHintMonoComponent final : public BehaviourOf<TutorialHintMonoComponent> {
public:
    static FieldTable Fields();
    void OnLateFrame() override { hint->SetActive(showWhile.IsReady(nullptr, nullptr)); }

private:
    foundation::Needed<Link<SceneObject>> hint;
    PredicatesComponent showWhile;
};

}   // namespace Components
