// What another thread gets to know of a component: a record made from it on the main thread, in the next update.
//
//     const auto copy = pools.GetPoolThreadSafeCopyProcessor<HealthRecord>(health);
//     while (!copy->IsComplete()) std::this_thread::sleep_for(5ms);
//     Write(copy->Result());
//
// Whoever asked keeps it as long as it is needed; then it serves the next one.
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
    void Update() override {   // the component may have gone since: then the record has its defaults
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

// By their type, whether in use or not. Any thread may take one.
class CopyProcessors {
public:
    template <class Processor> std::shared_ptr<Processor> Take() {
        const std::scoped_lock lock(mutex);
        auto& all = processors[foundation::typeHash<Processor>];
        for (const auto& processor : all)
            if (processor.use_count() == 1) {                          // only this list holds it
                std::atomic_thread_fence(std::memory_order_acquire);   // after the last look of its reader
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
