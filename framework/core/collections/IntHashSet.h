#pragma once

#include "framework/core/collections/HashHelpers.h"

#include <unordered_set>
#include <vector>

namespace VOSKFramework::Core {

class IntHashSet {
public:
    explicit IntHashSet(int capacity = 0) { values.reserve(HashHelpers::GetCapacity(capacity)); }

    int Count() const { return static_cast<int>(values.size()); }
    bool Add(int value) { return values.insert(value).second; }   // false when it is there already
    bool Remove(int value) { return values.erase(value) > 0; }
    bool Has(int value) const { return values.contains(value); }
    void CopyTo(std::vector<int>& array) const { array.assign(values.begin(), values.end()); }
    void Clear() { values.clear(); }

    auto begin() const { return values.begin(); }
    auto end() const { return values.end(); }

private:
    std::unordered_set<int> values;
};

}   // namespace VOSKFramework::Core
