#pragma once

#include "framework/core/Component.h"

#include <memory>
#include <vector>

namespace Components {

// The packed record of a single number.
struct CheckResolver {
    static FieldTable Fields();
    CheckResolver In(int value) {
        Data = value;
        return *this;
    }
    void Out(int& value) const { value = Data; }

    int Data = 0;
};

/// [Test, Serialization] Has a member of each kind that packing knows: private, list, and by a resolver.
class TestSerializationComponent final : public BaseComponent,
                                         public IBeforeSerializationComponent,
                                         public IAfterSerializationComponent {
public:
    using List = std::shared_ptr<std::vector<int>>;   // equal only to itself, so a test can tell a copy from its source

    TestSerializationComponent() = default;
    TestSerializationComponent(int privateField, int privatePartialCheck, List array, List collection, int partialCheck,
                               int publicResolverCheck);
    static FieldTable Fields();
    void BeforeSync() override {}
    void AfterSync() override {}

    bool operator==(const TestSerializationComponent& other) const { return Members() == other.Members(); }
    std::size_t GetHashCode() const;

    List Array = std::make_shared<std::vector<int>>(), Collection = std::make_shared<std::vector<int>>();
    int partialCheck = 0, publicResolverCheck = 0;

private:
    std::tuple<int, int, List, List, int, int> Members() const {
        return {privateField, privatePartialCheck, Array, Collection, partialCheck, publicResolverCheck};
    }

    int privateField = 0, privatePartialCheck = 0;
};

}   // namespace Components
