// How far a block or weapon has been upgraded. Weapons also have stages within a level.
#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/counters/CounterComponents.h"

namespace Components {

class LevelComponent final : public SimpleIntCounterBaseComponent {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::Level; }
};

class LevelStageComponent final : public SimpleIntCounterBaseComponent {
public:
    std::int32_t Id() const override { return Identifiers::LevelStage; }
};

}   // namespace Components
