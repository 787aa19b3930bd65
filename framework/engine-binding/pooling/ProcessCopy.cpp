#include "framework/engine-binding/pooling/ProcessCopy.h"

#include "framework/core/World.h"
#include "framework/core/async/Jobs.h"

namespace VOSKFramework::Runhost {

void IThreadSafeComponentCopyProcessor::Complete() {
    isComplete = true;
    isComplete.notify_all();
}

void UpdateInNextFrame(Core::World& world, const std::shared_ptr<IThreadSafeComponentCopyProcessor>& processor) {
    // Destroyed with the action, also if the world ends first and drops that.
    const std::shared_ptr<void> end(nullptr, [processor](void*) { processor->Complete(); });
    world.GlobalUpdateSystem.ExecuteInUpdate().ExecuteAction([processor, end] { processor->Update(); });
}

}   // namespace VOSKFramework::Runhost
