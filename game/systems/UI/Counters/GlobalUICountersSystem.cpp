/*
 * Applies visual counter changes to the widget that shows the counter, on a copy held in the
 * widget's own CountersHolderComponent. The global command changes that copy, tells the widget the
 * new and old values, and is then sent on to this system's entity as an AfterCommand. The reaction
 * to that rewrites the text, which is therefore read from the counter after its change.
 */
#include "game/systems/UI/Counters/GlobalUICountersSystem.h"

#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/UI/CounterWidgetComponents.h"
#include "Scripts/Components/UI/Views/Access/UIAccessMonoComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/counters/CounterCommands.h"
#include "framework/core/counters/CountersHolderComponent.h"

#include <algorithm>
#include <string>

namespace Systems {

namespace {

ICounter<int>& ShownCounter(Entity& widget, std::int32_t counterId) {
    return widget.GetOrAddComponent<CountersHolderComponent>().GetOrAddIntCounter(counterId);
}

}   // namespace

void GlobalUICountersSystem::CommandGlobalReact(const UpdateVisualRewardCounterCommand& command) {
    Entity* const widget = FindCounterWidget(*Owner->World, command.CounterID);
    if (!widget) return;

    ICounter<int>& shown = ShownCounter(*widget, command.CounterID);
    const int previous = shown.Value();
    // The applied change may differ from the requested amount, so the new value sent below is
    // built from it: for a previous value of 90 and a change of 10, the widget hears 100 and 90.
    const int change = GoldUpToTheLimit(previous, command.Amount);
    shown.ChangeValue(change);
    widget->Command(DiffCounterCommand<int>{command.CounterID, previous + change, previous});
    Owner->Command(AfterCommand<UpdateVisualRewardCounterCommand>{command});
}

// Finds the widget again, since the command carries only the counter's id. Only the text is
// clamped: a counter at -30 shows 0 but stays at -30, so a later 50 brings it to 20.
void GlobalUICountersSystem::CommandReact(const AfterCommand<UpdateVisualRewardCounterCommand>& command) {
    Entity* const widget = FindCounterWidget(*Owner->World, command.Value.CounterID);
    const auto* const view = widget ? widget->GetOrAddComponent<UIAccessProviderComponent>().Get() : nullptr;
    // The player can spend gold whose coins are still in flight, which takes the widget's counter below zero.
    if (Text* const text = view ? view->GetTextMeshProUGUI(Identifiers::Text) : nullptr)
        text->SetText(std::to_string(std::max(ShownCounter(*widget, command.Value.CounterID).Value(), 0)));
}

}   // namespace Systems
