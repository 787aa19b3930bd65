#pragma once

#include "Scripts/Components/UI/CounterWidgetComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace Systems {

// Starts a widget with the value of the player's counter. From then on only GlobalUICountersSystem moves that copy.
class BasePlayerResourceWidgetSystem : public Reacting<BaseSystem, IHaveActor> {
protected:
    template <class Number> void CopyPlayersCounter();

private:
    Required<CounterUITagComponent> tag{this};
    Required<CountersHolderComponent> shownCounters{this};
    Required<TextPostfixComponent> postfix{this};
};

/// [UI, Player, Resources] Shows an int counter of the player, such as gold, as it stands when the widget starts.
class PlayerIntResourceWidgetSystem final
    : public SystemOf<PlayerIntResourceWidgetSystem, BasePlayerResourceWidgetSystem> {
public:
    void InitSystem() override;
};

/// [UI, Player, Resources] Shows a float counter of the player as it stands when the widget starts.
class PlayerFloatResourceWidgetSystem final
    : public SystemOf<PlayerFloatResourceWidgetSystem, BasePlayerResourceWidgetSystem> {
public:
    void InitSystem() override;
};

}   // namespace Systems
