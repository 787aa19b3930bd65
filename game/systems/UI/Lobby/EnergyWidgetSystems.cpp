/*
 * Writes the two energy texts, at the start and again at each RedrawGenerationEnergyUICommand. The
 * rate comes from the player's counter named by the widget's tag, and the price from the upgrade
 * cost provider.
 */
#include "game/systems/UI/Lobby/EnergyWidgetSystems.h"

#include "Scripts/Components/Economy/EnergyComponents.h"
#include "framework/core/SingleOf.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/counters/CountersHolderComponent.h"

#include <sstream>

namespace Systems {

void EnergyRegenerationWidgetSystem::Draw() const {
    const auto* const counters = Owner->World->GetComponentFromSingleTag<PlayerTagComponent, CountersHolderComponent>();
    const auto rate = counters ? counters->TryGetValue<float>(tag->CounterIdentifierContainer) : std::nullopt;
    // Without that counter the label keeps its text; a rate of 0 is still a value and is drawn.
    if (!rate) return;
    std::ostringstream text;
    text << *rate << unit->Postfix();   // six digits: 0.24, not 0.24000001
    SetText(Identifiers::Text, text.str());
}

void EnergyRegenerationUpgradeWidgetSystem::Draw() const {
    const auto& provider = SingleOf<EnergyUpgradeCostProviderComponent>(*Owner->World);
    SetText(Identifiers::Text, std::to_string(provider.GetCurrentUpgradeCost()));
}

}   // namespace Systems
