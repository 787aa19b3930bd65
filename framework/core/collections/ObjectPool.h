// Spare objects of one type, which several threads may share.
#pragma once

#include "framework/core/collections/ConcurrentQueue.h"

#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <utility>
#include <vector>

namespace VOSKFramework::Core {

// Wraps such a collection, for a subclass that adds or takes in its own way.
template <class T> class ProducerConsumerCollectionBase : public IProducerConsumerCollection<T> {
public:
    bool TryAdd(T item) override { return contained->TryAdd(std::move(item)); }
    std::optional<T> TryTake() override { return contained->TryTake(); }
    int Count() const final { return contained->Count(); }
    std::vector<T> ToArray() const final { return contained->ToArray(); }

protected:
    using Collection = std::unique_ptr<IProducerConsumerCollection<T>>;
    explicit ProducerConsumerCollectionBase(Collection collection) : contained(std::move(collection)) {
        if (!contained) throw std::invalid_argument("contained");
    }

private:
    Collection contained;
};

/// [VOSK, Helpers] A thread-safe pool that creates an object when it is empty. Returned objects are not reset.
template <class T> class ObjectPool final : public ProducerConsumerCollectionBase<T> {
    using Base = ProducerConsumerCollectionBase<T>;

public:
    using Generator = std::function<T()>;
    explicit ObjectPool(Generator generator)
        : ObjectPool(std::move(generator), std::make_unique<ConcurrentQueue<T>>()) {}
    ObjectPool(Generator make, typename Base::Collection collection)
        : Base(std::move(collection)), generator(std::move(make)) {
        if (!generator) throw std::invalid_argument("generator");
    }

    void PutObject(T item) { Base::TryAdd(std::move(item)); }
    T GetObject() {
        std::optional<T> spare = Base::TryTake();
        return spare ? std::move(*spare) : generator();
    }
    std::vector<T> ToArrayAndClear() {
        std::vector<T> all;
        while (std::optional<T> spare = Base::TryTake()) all.push_back(std::move(*spare));
        return all;
    }

    std::optional<T> TryTake() override { return GetObject(); }

private:
    const Generator generator;
};

}   // namespace VOSKFramework::Core
