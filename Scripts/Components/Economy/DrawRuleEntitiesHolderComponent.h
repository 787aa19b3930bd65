#pragma once

#include "Scripts/Commands/Economy.h"
#include "Scripts/Components/Economy/DrawRuleComponents.h"
#include "framework/core/collections/VOSKList.h"
#include "framework/engine-binding/components/ContainerHolderComponents.h"

namespace Components {

/// [DrawRule, Holder] Makes one entity of each container that has a DrawRuleTagComponent, and hands rewards to them.
class DrawRuleEntitiesHolderComponent final : public BaseContainerHolderComponent<DrawRuleTagComponent> {
public:
    void Init() override;
    void Draw(const Commands::DrawGlobalResourceRewardCommand& command);   // by every rule that matches

    VOSKList<AliveEntity> DrawRulesEntites;
};

}   // namespace Components
