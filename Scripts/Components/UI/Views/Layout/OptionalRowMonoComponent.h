#pragma once

#include "engine/scene/Behaviour.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// A row that a window does not always show. While it shows, the rectangle around it is higher by the row.
class OptionalRowMonoComponent final : public BehaviourOf<OptionalRowMonoComponent> {
public:
    static FieldTable Fields();
    void OnEnabled() override { Raise(height); }
    void OnDisabled() override { Raise(-height); }

private:
    void Raise(float change) const;
    float height = 0;   // with the gap to the next row
};

}   // namespace Components
