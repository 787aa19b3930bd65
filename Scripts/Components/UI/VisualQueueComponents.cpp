/*
 * Counts the processes that hold a lock and tells waiting jobs when they may go on. The lock
 * announces itself on AfterInit and withdraws on Dispose; QueueIndex is only read and reset here,
 * not assigned by position.
 */
#include "Scripts/Components/UI/VisualQueueComponents.h"

#include "framework/core/commands/GenericCommands.h"

namespace Components {

bool WaitForVisualQueue::IsComplete() const { return visualQueueLockComponent->QueueIndex == 0; }

bool WaitForVisualQueueComplete::IsComplete() const {
    return VisualQueueGlobalHolderComponent->CurrentLockQueue.Count() == 0;
}

void VisualQueueLockComponent::AfterInit() { AddComponentReactGlobal(*this); }

void VisualQueueLockComponent::Dispose() {
    RemoveComponentReactGlobal(*this);
    LockCount = 0;
    QueueIndex = 0;   // releases whoever still waits for this lock
}

Ref<VOSKJobRun<WaitForVisualQueue>> VisualQueueLockComponent::GetWaitForQueue() {
    // Counted before the job starts, so the lock outlasts the wait: with one effect running the
    // count is 2, and the effect's Remove leaves 1.
    ++LockCount;
    return RunJob(WaitForVisualQueue{this});
}

void VisualQueueLockComponent::Remove() {
    if (!IsAlive(this)) return;   // its entity may hold a newer lock by now
    if (--LockCount <= 0) Owner->RemoveComponent<VisualQueueLockComponent>();
}

Ref<VOSKJobRun<WaitForVisualQueueComplete>> VisualQueueGlobalHolderComponent::WaitQueueComplete() {
    return RunJob(WaitForVisualQueueComplete{this}, *Owner->World);
}

}   // namespace Components
