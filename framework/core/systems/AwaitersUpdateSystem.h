// Looks at the main thread's awaiters in each frame of its world.
#pragma once

#include "framework/core/async/Awaiters.h"
#include "framework/core/updates/Updates.h"

namespace Systems {

/// [VOSK] Polls the main thread's awaiters each frame and resumes the tasks whose wait is over.
class AwaitersUpdateSystem final : public SystemOf<AwaitersUpdateSystem, BaseSystem, IUpdatable, IOnThreadStartInit> {
public:
    void OnThreadStartInit() override { awaiterProcessor = &AwaitersService::RegisterThreadHandler(); }
    void UpdateLocal() override {
        if (awaiterProcessor) awaiterProcessor->Update();
    }

private:
    AwaiterProcessor* awaiterProcessor = nullptr;
};

}   // namespace Systems
