// Where an enemy enters the field.
#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

namespace Components {

/// [Enemy, Spawn] Tells the spawner on which kind of line an enemy appears: ground, air, mini-boss or fortress.
class SpawnPointTypeComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::int32_t Id() const { return identifier.Id; }

private:
    SpawnPointTypeIdentifier identifier;
};

/// [Enemy, Movement] The line that an enemy was spawned on. Only enemies of one line stop and carry each other.
class RoadLineComponent final : public BaseComponent {
public:
    std::int32_t LineId = 0;
};

}   // namespace Components
