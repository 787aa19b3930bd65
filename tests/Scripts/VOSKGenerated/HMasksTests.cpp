/*
 * Compares each generated mask constant with the mask that the type table gives for its hash.
 */
#include "Scripts/VOSKGenerated/HMasks.h"

#include <gtest/gtest.h>

using namespace VOSKFramework::Core;

TEST(HMasks, AgreeWithTheTypeTables) {
#define COMPONENT(name) \
    EXPECT_EQ(HMasks::name, TypesMap::GetComponentInfo(HMasks::name.TypeHashCode)->ComponentsMask());
#include "Scripts/VOSKGenerated/Components.inc"
#undef COMPONENT
}
