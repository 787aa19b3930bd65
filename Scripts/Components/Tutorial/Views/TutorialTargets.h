// Behaviours that mark what a step of the tutorial points at.
#pragma once

#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

namespace Components {

class BaseTutorialSelection : public Behaviour {
public:
    static FieldTable Fields();
    SceneObject* Target() const { return target.get(); }
    void ShowSelection(bool show);

private:
    foundation::Needed<Link<SceneObject>> target, selection;
};

// Its target is lifted above the black-out with all that it holds, such as the button to press. So it needs point
// anchors.
class TutorialSelectableObjectMonoComponent final
    : public BehaviourOf<TutorialSelectableObjectMonoComponent, BaseTutorialSelection> {
public:
    static FieldTable Fields();
};

// No view of the game uses the following two.
class TutorialBlockMoverMonoComponent final
    : public BehaviourOf<TutorialBlockMoverMonoComponent, BaseTutorialSelection> {
public:
    static FieldTable Fields();
};

class TutorialPlaceTagMonoComponent final : public BehaviourOf<TutorialPlaceTagMonoComponent> {
public:
    static FieldTable Fields();
    std::int32_t TutorialPlace() const { return tutorialPlace; }

private:
    TutorialPlaceIdentifier tutorialPlace;
};

}   // namespace Components
