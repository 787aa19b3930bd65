#pragma once

#include "engine/scene/Behaviour.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

namespace Components {

// Forces the state that designers have chosen, for a control to call.
class SetGameStateMonoComponent final : public BehaviourOf<SetGameStateMonoComponent> {
public:
    static FieldTable Fields();
    void SetGameState() const;

private:
    GameStateIdentifier gameState;
};

}   // namespace Components
