#pragma once

#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "foundation/Event.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"
#include "game/services/ads/AdInfo.h"

namespace Systems {

// Adds the global parameters to every analytics event of the game and hands it to the analytics manager. It reports
// advertisements itself, and statistics once a minute.
class AnalyticsGlobalSystem final
    : public SystemOf<AnalyticsGlobalSystem, BaseSystem, IUpdatable, IReactGlobalCommand<AnalyticsEventCommand>> {
public:
    void InitSystem() override;
    void Dispose() override;
    void UpdateLocal() override;
    void CommandGlobalReact(const AnalyticsEventCommand& command) override { SendEvent(command); }

private:
    void SendEvent(AnalyticsEventCommand event) const;
    bool AddGlobalParameters(AnalyticsEventCommand& event) const;   // false if the sender has used one of their names
    void SendOneMinuteEvent() const;
    void ClearOneMinuteData();
    void AdStarted(const Ostrel::AdInfo& ad) const;
    void AdFinished(const Ostrel::AdInfo& ad);
    int CountWatched(Ostrel::EAdType type);   // returns the new total of that kind

    static constexpr float oneMinuteCooldown = 60;

    Required<AnalyticsGlobalParametersComponent> counters{this};
    float currentCooldown = 0;   // game time since the last statistics
    int oneMinuteEventCount = 0;
    foundation::Subscription adStarted, adShown;
};

}   // namespace Systems
