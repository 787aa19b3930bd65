#include "framework/engine-binding/pooling/ProcessCopy.h"

#include <chrono>
#include <thread>
#include <utility>

namespace VOSKFramework::Runhost {

namespace {

// Other threads find a world's processors here, because the world's own lookup of a system is not thread-safe.
std::mutex openMutex;
std::unordered_map<const Core::World*, std::shared_ptr<CopyProcessors>>& ProcessorsByWorld() {
    static auto* const open = new std::unordered_map<const Core::World*, std::shared_ptr<CopyProcessors>>;
    return *open;   // never destroyed: a static EntityManager may close its worlds last
}

}   // namespace

void IThreadSafeComponentCopyProcessor::WaitUntilComplete() const {
    while (!IsComplete()) std::this_thread::sleep_for(std::chrono::milliseconds(5));
}

std::shared_ptr<CopyProcessors> CopyProcessors::Open(const Core::World* world) {
    const std::scoped_lock lock(openMutex);
    return ProcessorsByWorld()[world] = std::make_shared<CopyProcessors>();
}

std::shared_ptr<CopyProcessors> CopyProcessors::Of(const Core::World* world) {
    const std::scoped_lock lock(openMutex);
    const auto found = ProcessorsByWorld().find(world);
    return found == ProcessorsByWorld().end() ? nullptr : found->second;
}

void CopyProcessors::Update() {
    for (const auto& processor : TakeWaiting()) processor->Update();
}

void CopyProcessors::Close() {
    {
        const std::scoped_lock lock(openMutex, mutex);
        std::erase_if(ProcessorsByWorld(), [&](const auto& open) { return open.second.get() == this; });
        isClosed = true;
    }
    for (const auto& processor : TakeWaiting()) processor->Complete();
}

std::shared_ptr<IThreadSafeComponentCopyProcessor> CopyProcessors::FindUnused(const Processors& pool) {
    for (const auto& processor : pool) {
        if (processor.use_count() > 1) continue;               // a caller or the waiting list holds it
        std::atomic_thread_fence(std::memory_order_acquire);   // orders reuse after the last read
        return processor;
    }
    return nullptr;
}

CopyProcessors::Processors CopyProcessors::TakeWaiting() {
    const std::scoped_lock lock(mutex);
    return std::exchange(waiting, {});
}

}   // namespace VOSKFramework::Runhost
