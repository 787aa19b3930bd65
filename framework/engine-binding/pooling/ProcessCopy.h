// A snapshot of a component, for another thread or for later. The main thread makes the record in its next update.
//
//     const auto record = co_await GetThreadSafeCopy<TransformComponentResolver>(transform);   // on the main thread
//     const auto record = GetThreadSafeCopy<TransformComponentResolver>(transform).Wait();     // on another one
//
// If the component, its entity or its world has gone by then, the record is the default one. An exception of the
// resolver goes to the caller. A processor serves the next copy once nobody holds it any more.
#pragma once

#include "foundation/Task.h"
#include "framework/core/Entity.h"
#include "framework/core/collections/ObjectPool.h"
#include "framework/core/serialization/Resolving.h"

#include <atomic>
#include <exception>
#include <memory>
#include <stdexcept>

namespace VOSKFramework::Runhost {

class IThreadSafeComponentCopyProcessor {
public:
    virtual ~IThreadSafeComponentCopyProcessor() = default;
    virtual void Update() = 0;   // makes the copy, and completes
    void Complete();             // without Update: with the default record
    bool IsComplete() const { return isComplete; }
    void WaitUntilComplete() const { isComplete.wait(false); }

protected:
    std::atomic<bool> isComplete = false;
};

template <class Record> class CopyResult : public IThreadSafeComponentCopyProcessor {
public:
    const Record& Result() const {
        if (!IsComplete()) throw std::logic_error("You should await until is complete before taking result");
        if (error) std::rethrow_exception(error);
        return result;
    }

protected:
    Record result{};
    std::exception_ptr error;
};

template <class Record, class Component>
    requires Core::IResolver<Record, Component>
class ProcessCopy final : public CopyResult<Record> {
public:
    void Init(const Component& component) {
        owner = component.Owner;
        serialNumber = component.SerialNumber();
    }
    void Update() override {
        const Core::Entity* const entity = owner.Get();
        auto* const component = entity ? entity->GetComponent<Component>() : nullptr;
        try {
            if (component && component->SerialNumber() == serialNumber) this->result = Record().In(*component);
        } catch (...) {
            this->error = std::current_exception();
        }
        this->Complete();
    }
    void Reset() {
        this->result = Record();
        this->error = nullptr;
        this->isComplete = false;
    }

private:
    Core::AliveEntity owner;
    std::uint32_t serialNumber = 0;   // not a Ref, which only the main thread may take
};

// Has the main thread update the processor in the world's next frame. Completes it also if the world ends before.
void UpdateInNextFrame(Core::World& world, const std::shared_ptr<IThreadSafeComponentCopyProcessor>& processor);

template <class Record, class Component>
std::shared_ptr<const CopyResult<Record>> RequestCopy(const Component& component) {
    using Processor = ProcessCopy<Record, Component>;
    // Never destroyed, because a copy may be held to the very end of the program.
    static auto& spare = *new Core::ObjectPool<Processor*>([] { return new Processor; });
    const std::shared_ptr<Processor> processor(spare.GetObject(), [](Processor* used) {
        used->Reset();
        spare.PutObject(used);
    });
    processor->Init(component);
    UpdateInNextFrame(*component.Owner->World, processor);
    return processor;
}

template <class Record> struct PendingCopy {
    bool IsComplete() const { return !processor || processor->IsComplete(); }
    Record Wait() const {   // never on the main thread, which has to make the copy
        if (processor) processor->WaitUntilComplete();
        return processor ? processor->Result() : Record();
    }
    foundation::Task<Record> operator co_await() const { return Await(*this); }

    std::shared_ptr<const CopyResult<Record>> processor;   // null if there was nothing to copy

private:
    static foundation::Task<Record> Await(PendingCopy copy) {
        co_await foundation::Until([&copy] { return copy.IsComplete(); });
        co_return copy.Wait();
    }
};

template <class Record, class Component> PendingCopy<Record> GetThreadSafeCopy(const Component* component) {
    return {Core::IsAlive(component) ? RequestCopy<Record>(*component) : nullptr};
}

}   // namespace VOSKFramework::Runhost
