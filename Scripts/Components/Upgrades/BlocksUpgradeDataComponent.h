#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

struct BlocksUpgradeData {
    static FieldTable Fields();
    int Level = 0;
    int Hp = 0;
    int Cost = 0;   // the gold price of the next level; at level 0, of a new block
};

/// [Tower, Upgrade, Database] The health and upgrade price of a block at each level. The balance sheet replaces the
/// defaults.
class BlocksUpgradeDataComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    void Init() override { Setup(defaultData); }
    void Setup(std::vector<BlocksUpgradeData> rows) { dataList = std::move(rows); }
    const BlocksUpgradeData* TryGetBlocksUpgradeData(int level) const;   // null for a level without a row
    int NearestLevel(int level) const;   // a level beyond the table becomes the last one
    const std::vector<BlocksUpgradeData>& Rows() const { return dataList; }

private:
    std::vector<BlocksUpgradeData> defaultData, dataList;
};

}   // namespace Components
