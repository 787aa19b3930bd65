#pragma once

#include "Scripts/Components/Tutorial/TutorialDataBluePrint.h"
#include "engine/scene/Prefab.h"

namespace Components {

// Shows a step's hint only while the player can follow it and has not done so yet. A step itself keeps running when
// its start predicates no longer hold, as when the saw has fallen or the lobby is left.
class TutorialHintMonoComponent final : public BehaviourOf<TutorialHintMonoComponent> {
public:
    static FieldTable Fields();
    void OnLateFrame() override;

private:
    foundation::Needed<Link<SceneObject>> hint;
    foundation::Needed<AssetRef<TutorialDataBluePrint>> step;
};

}   // namespace Components
