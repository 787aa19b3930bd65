#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Button.h"
#include "game/developer/Names.h"

namespace Developer {

// Subscribes to a button that a scene may leave out.
inline Subscription OnClick(const Link<Button>& button, std::function<void()> react) {
    return button ? button->clicked.Subscribe(std::move(react)) : Subscription();
}

}   // namespace Developer
