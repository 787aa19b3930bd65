// The way to the debug panel: ten taps on a hidden target reveal a button, which switches the panel on and off.
#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Button.h"
#include "game/developer/Names.h"

namespace Developer {

class InvisibleButton final : public BehaviourOf<InvisibleButton> {
public:
    static FieldTable Fields();
    void OnStart() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnInvisibleClick();
    void ToggleMenu();

    foundation::Needed<Link<Button>> invisibleButton, debugButton;
    int clickCount = 0;
    bool menuVisible = false;
    Subscription invisibleClick, debugClick;
};

// Shows an object exactly while the debug switch is on.
class DebugButton final : public BehaviourOf<DebugButton> {
public:
    static FieldTable Fields();
    void OnFrame() override;

private:
    foundation::Needed<Link<SceneObject>> debugButton;
};

}   // namespace Developer
