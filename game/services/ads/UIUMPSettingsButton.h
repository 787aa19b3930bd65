#pragma once

#include "engine/scene/Behaviour.h"
#include "game/services/Names.h"

namespace Dunefold {

// A settings button that opens the consent form again. It hides itself from players outside the consent region.
class UIUMPSettingsButton final : public BehaviourOf<UIUMPSettingsButton> {
public:
    void OnEnabled() override;

private:
    Subscription click;
};

}   // namespace Dunefold
