// The visual queue lets game logic wait for the effects that began before it, such as coins in flight.
//
// An effect holds a place in the queue while it plays:
//
//     Ref lock = &Owner->GetOrAddComponent<VisualQueueLockComponent>();
//     lock->AddToWaitQueue();
//     ...
//     lock->Remove();
//
// Logic takes a place behind it, and waits until that place is the first:
//
//     co_await lock->GetWaitForQueue();
//     ...
//     lock->Remove();
#pragma once

#include "framework/core/Component.h"
#include "framework/core/async/Jobs.h"
#include "framework/core/collections/VOSKList.h"

#include <cstdint>

namespace Components {

class VisualQueueGlobalHolderComponent;
class VisualQueueLockComponent;

struct WaitForVisualQueue {
    void Run() {}
    bool IsComplete() const;
    Ref<VisualQueueLockComponent> visualQueueLockComponent;
};

struct WaitForVisualQueueComplete {
    void Run() {}
    bool IsComplete() const;
    Ref<Components::VisualQueueGlobalHolderComponent> VisualQueueGlobalHolderComponent;
};

/// [Visual, VisualQueue] An entity's place in the visual queue, from when it is added until it is removed.
class VisualQueueLockComponent final : public BaseComponent {
public:
    void AfterInit() override;
    void Dispose() override;

    void AddToWaitQueue() { ++LockCount; }
    // Counts as one more process. The wait ends when the lock is at the head of the queue, or has been removed.
    Ref<VOSKJobRun<WaitForVisualQueue>> GetWaitForQueue();
    // Ends one process; the last one takes the lock off its entity. Does nothing on a lock that is off already.
    void Remove();

    std::int32_t QueueIndex = 0;   // 0 at the head, and outside the queue
    std::int32_t LockCount = 0;    // running processes, waits included
};

/// [Visual, VisualQueue, Holder] The world's visual queue. VisualQueueGlobalSystem keeps it in order.
class VisualQueueGlobalHolderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    void Init() override { CurrentLockQueue.Data.clear(); }
    Ref<VOSKJobRun<WaitForVisualQueueComplete>> WaitQueueComplete();   // until no lock is queued

    VOSKList<Ref<VisualQueueLockComponent>> CurrentLockQueue;   // each lock stands at its QueueIndex
};

}   // namespace Components
