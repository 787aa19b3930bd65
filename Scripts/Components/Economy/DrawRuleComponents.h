// A draw rule is an entity that shows the rewards of one counter as flying icons. These are its settings.
#pragma once

#include "Scripts/Components/Movement/DeviationCurvesCollection.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <glm/vec3.hpp>

namespace Components {

/// [DrawRule, Tag] Marks a draw rule, and names the one counter and the one rule whose rewards it shows.
class DrawRuleTagComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    Runhost::CounterIdentifierContainer CounterIdentifierContainers;
    Runhost::DrawRuleIdentifier DrawRuleIdentifiers;
};

/// [DrawRule, Resources] Capacity is how much cary every particle of resource for draw system
class ParticleResourceCapacityComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;
    int Capacity = 1;
};

// One stage of a flight by way of the screen's centre. No flight reads the curves.
struct ScaleConfigContainer {
    static FieldTable Fields();
    glm::vec3 StartScale{1}, EndScale{1};
    float Duration = 0;
    bool IsControlledByCurves = false;
    DeviationCurvesCollection DeviationCurvesCollections;
};

// The three stages of a flight: to the screen's centre, a rest there, and on to the target.
class CompositeDrawConfigComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;
    float Delay() const { return delay; }
    const ScaleConfigContainer& StartStages() const { return startStages; }
    const ScaleConfigContainer& MiddleStages() const { return middleStages; }
    const ScaleConfigContainer& EndStages() const { return endStages; }
    float TotalDuration() const { return startStages.Duration + middleStages.Duration + endStages.Duration; }

private:
    float delay = 0.1f;
    ScaleConfigContainer startStages, middleStages, endStages;
};

}   // namespace Components
