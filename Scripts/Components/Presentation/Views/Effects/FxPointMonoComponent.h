#pragma once

#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>

namespace Components {

class IFxPoint {
public:
    virtual std::int32_t FxId() const = 0;
    virtual glm::vec3 Position() const = 0;
};

// Marks the place of a unit's view where one effect appears.
class FxPointMonoComponent final : public BehaviourOf<FxPointMonoComponent>, public IFxPoint {
public:
    static FieldTable Fields();
    std::int32_t FxId() const override { return fxIdentifier; }
    glm::vec3 Position() const override { return GetTransform().Position(); }

private:
    FXIdentifier fxIdentifier;
};

}   // namespace Components
