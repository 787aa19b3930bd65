#pragma once

#include "engine/scene/Prefab.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"
#include "framework/engine-binding/pooling/PoolableComponents.h"

#include <cstdint>
#include <vector>

namespace Components {

/// [FX, Holder] The pooled effects of one unit, such as the puff that UnitFXSystem shows at its death.
class FXReferenceHolderComponent final : public BaseComponent {
public:
    struct FXContainer {
        static FieldTable Fields();
        FXIdentifier Identifier;
        foundation::Needed<PoolableReference> FXReference;
    };

    static FieldTable Fields();
    const Prefab* TryGetFXReference(std::int32_t fxId) const;   // the first match, or null

private:
    std::vector<FXContainer> fxContainers;
};

}   // namespace Components
