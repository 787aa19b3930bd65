// A first-in first-out queue that any thread may use.
#pragma once

#include <atomic>
#include <deque>
#include <mutex>
#include <optional>
#include <utility>
#include <vector>

namespace VOSKFramework::Core {

template <class T> class IProducerConsumerCollection {
public:
    virtual ~IProducerConsumerCollection() = default;
    virtual bool TryAdd(T item) = 0;
    virtual std::optional<T> TryTake() = 0;
    virtual int Count() const = 0;
    virtual std::vector<T> ToArray() const = 0;
};

template <class T> class ConcurrentQueue final : public IProducerConsumerCollection<T> {
public:
    bool TryAdd(T item) override {
        const std::scoped_lock lock(mutex);
        if (isClosed) return false;
        items.push_back(std::move(item));
        ++count;
        return true;
    }
    std::optional<T> TryTake() override {
        if (count == 0) return {};
        const std::scoped_lock lock(mutex);
        if (items.empty()) return {};
        std::optional<T> first = std::move(items.front());
        items.pop_front();
        --count;
        return first;
    }
    void Close() {               // drops all items, and refuses new ones
        std::deque<T> dropped;   // destroyed after the lock is gone
        const std::scoped_lock lock(mutex);
        isClosed = true;
        items.swap(dropped);
        count = 0;
    }
    int Count() const override { return count; }
    std::vector<T> ToArray() const override {
        const std::scoped_lock lock(mutex);
        return {items.begin(), items.end()};
    }

private:
    mutable std::mutex mutex;
    std::deque<T> items;
    bool isClosed = false;
    std::atomic<int> count = 0;   // read every frame without taking the lock
};

}   // namespace VOSKFramework::Core
