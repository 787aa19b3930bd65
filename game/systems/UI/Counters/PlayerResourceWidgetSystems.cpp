/*
 * Copies one of the player's counters into a widget when the widget's system starts. The widget's
 * tag gives the id, and the value goes both to the text, with its postfix, and to the widget's own
 * counters holder. The int and float systems differ only in the number type they ask for.
 */
#include "game/systems/UI/Counters/PlayerResourceWidgetSystems.h"

#include "Scripts/Components/UI/Views/Access/UIAccessMonoComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/World.h"
#include "framework/core/components/SharedComponents.h"

#include <sstream>

namespace Systems {

// The template can be defined outside the header because its callers, the two InitSystem methods
// below, are in this file.
template <class Number> void BasePlayerResourceWidgetSystem::CopyPlayersCounter() {
    const std::int32_t id = tag->CounterIdentifierContainer;
    const auto* const counters = Owner->World->GetComponentFromSingleTag<PlayerTagComponent, CountersHolderComponent>();
    const std::optional<Number> value = counters ? counters->TryGetValue<Number>(id) : std::nullopt;
    // With no value to copy, both the text and the widget's counter stay as they were.
    if (!value) return;

    const auto* const view = Actor ? Actor->TryGetComponent<UIAccessMonoComponent>() : nullptr;
    if (Text* const text = view ? view->GetTextMeshProUGUI(Identifiers::Text) : nullptr)
        text->SetText((std::ostringstream() << *value << postfix->Postfix()).str());

    // Stored even if the view has no text, so that later changes start from the player's value.
    if constexpr (std::is_same_v<Number, int>)
        shownCounters->GetOrAddIntCounter(id).SetValue(*value);
    else
        shownCounters->GetOrAddFloatCounter(id).SetValue(*value);
}

void PlayerIntResourceWidgetSystem::InitSystem() { CopyPlayersCounter<int>(); }
void PlayerFloatResourceWidgetSystem::InitSystem() { CopyPlayersCounter<float>(); }

}   // namespace Systems
