// A snapshot of a component, for another thread or for later. The main thread makes the record in its next update.
//
//     const auto record = co_await GetThreadSafeCopy<TransformComponentResolver>(transform);   // on the main thread
//     const auto record = GetThreadSafeCopy<TransformComponentResolver>(transform).Wait();     // on another one
//
// If the component, its entity or its world has gone by then, the record is the default one. An exception of the
// resolver goes to the caller. A processor is reused only when its caller has dropped it.
#pragma once

#include "foundation/Task.h"
#include "foundation/TypeHash.h"
#include "framework/core/Entity.h"
#include "framework/core/serialization/Resolving.h"

#include <atomic>
#include <exception>
#include <memory>
#include <mutex>
#include <stdexcept>
#include <unordered_map>
#include <vector>

namespace VOSKFramework::Runhost {

class IThreadSafeComponentCopyProcessor {
public:
    virtual ~IThreadSafeComponentCopyProcessor() = default;
    virtual void Update() = 0;                                               // makes the copy, and completes
    void Complete() { isComplete.store(true, std::memory_order_release); }   // without Update: with the default record
    bool IsComplete() const { return isComplete.load(std::memory_order_acquire); }
    void WaitUntilComplete() const;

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
        this->result = Record();
        this->error = nullptr;
        this->isComplete = false;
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

private:
    Core::AliveEntity owner;
    std::uint32_t serialNumber = 0;   // not a Ref, which only the main thread may take
};

// The copy processors of one world: a pool by type, and those that wait for the main thread. The world's PoolingSystem
// opens, updates and closes it.
class CopyProcessors {
public:
    static std::shared_ptr<CopyProcessors> Open(const Core::World* world);
    static std::shared_ptr<CopyProcessors> Of(const Core::World* world);   // null once it is closed
    void Update();
    void Close();   // completes the waiting requests and all later ones with the default record

    template <class Record, class Component>
    std::shared_ptr<const CopyResult<Record>> Request(const Component& component) {
        using Processor = ProcessCopy<Record, Component>;
        const std::scoped_lock lock(mutex);
        Processors& pool = pools[foundation::HashOfName(foundation::FullTypeName<Processor>())];
        auto processor = std::static_pointer_cast<Processor>(FindUnused(pool));
        if (!processor) pool.push_back(processor = std::make_shared<Processor>());
        processor->Init(component);
        isClosed ? processor->Complete() : waiting.push_back(processor);
        return processor;
    }

private:
    using Processors = std::vector<std::shared_ptr<IThreadSafeComponentCopyProcessor>>;
    static std::shared_ptr<IThreadSafeComponentCopyProcessor> FindUnused(const Processors& pool);
    Processors TakeWaiting();

    std::mutex mutex;
    std::unordered_map<std::int32_t, Processors> pools;
    Processors waiting;
    bool isClosed = false;
};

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
    const auto processors = Core::IsAlive(component) ? CopyProcessors::Of(component->Owner->World) : nullptr;
    return {processors ? processors->template Request<Record>(*component) : nullptr};
}

}   // namespace VOSKFramework::Runhost
