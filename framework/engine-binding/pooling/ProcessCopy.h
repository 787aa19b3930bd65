// A snapshot of a component for another thread. The main thread makes the record in its next update.
//
//     const auto copy = pools.GetPoolThreadSafeCopyProcessor<HealthRecord>(health);
//     while (!copy->IsComplete()) std::this_thread::sleep_for(5ms);
//     Write(copy->Result());
//
// The processor is reused when the caller drops its pointer.
#pragma once

#include "framework/core/Entity.h"

#include <atomic>
#include <memory>
#include <mutex>
#include <stdexcept>
#include <unordered_map>
#include <vector>

namespace VOSKFramework::Runhost {

class IThreadSafeComponentCopyProcessor {
public:
    virtual ~IThreadSafeComponentCopyProcessor() = default;
    virtual void Update() = 0;
    bool IsComplete() const { return isComplete.load(std::memory_order_acquire); }

protected:
    std::atomic<bool> isComplete = false;
};

template <class Record, class Component> class ProcessCopy final : public IThreadSafeComponentCopyProcessor {
public:
    void Init(const Component& component) {
        owner = component.Owner;
        isComplete = false;
    }
    void Update() override {   // a component that was removed meanwhile gives a default record
        const Core::Entity* const entity = owner.Get();
        const auto* const component = entity ? entity->GetComponent<Component>() : nullptr;
        result = component ? Record(*component) : Record();
        isComplete.store(true, std::memory_order_release);
    }
    const Record& Result() const {
        if (!IsComplete()) throw std::logic_error("You should await until is complete before taking result");
        return result;
    }

private:
    Core::AliveEntity owner;
    Record result{};
};

// A thread-safe pool of copy processors, by type.
class CopyProcessors {
public:
    template <class Processor> std::shared_ptr<Processor> Take() {
        const std::scoped_lock lock(mutex);
        auto& all = processors[foundation::typeHash<Processor>];
        for (const auto& processor : all)
            if (processor.use_count() == 1) {                          // only this list holds it
                std::atomic_thread_fence(std::memory_order_acquire);   // orders reuse after the last read
                return std::static_pointer_cast<Processor>(processor);
            }
        const auto made = std::make_shared<Processor>();
        all.push_back(made);
        return made;
    }

private:
    std::mutex mutex;
    std::unordered_map<std::int32_t, std::vector<std::shared_ptr<IThreadSafeComponentCopyProcessor>>> processors;
};

}   // namespace VOSKFramework::Runhost
