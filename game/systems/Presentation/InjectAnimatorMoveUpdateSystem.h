#pragma once

#include "framework/engine-binding/actors/AfterView.h"

namespace Systems {

/// [Animation, OnAnimatorMoveUpdate] Hands the entity's IUpdateOnAnimatorMove systems to each view that it gets.
class InjectAnimatorMoveUpdateSystem final : public SystemOf<InjectAnimatorMoveUpdateSystem, BaseViewSystem> {
public:
    static constexpr std::string_view Features[]{"OnAnimatorMoveUpdate"};

    void Dispose() override { ClearUpdatables(); }
    void SetupUpdates();
    void ClearUpdatables();

private:
    void InitAfterViewLocal() override { SetupUpdates(); }
    void ResetLocal() override;
};

}   // namespace Systems
