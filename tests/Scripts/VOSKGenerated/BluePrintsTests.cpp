/*
 * Checks that the provider holds one blueprint for each listed component and system, in the order
 * of the lists, and that each one yields an instance of its own type.
 */
#include "Scripts/VOSKGenerated/BluePrints.h"

#include <gtest/gtest.h>

using namespace VOSKFramework;
using namespace VOSKFramework::Runhost;

namespace {

TEST(BluePrints, HoldADefaultOfEachListedType) {
    const BluePrintsProvider provider;
    // Must stop the test on a mismatch, since the loop uses one index for both lists.
    ASSERT_EQ(provider.Components.size(), Core::listedComponents.size());
    for (std::size_t i = 0; i < provider.Components.size(); ++i) {
        const ComponentBluePrint& bluePrint = provider.Components[i];
        EXPECT_EQ(&bluePrint.Type(), Core::listedComponents[i]);
        // Type infos are compared by address.
        EXPECT_EQ(&Core::TypesMap::GetComponentInfo(bluePrint.GetVOSKComponent()), &bluePrint.Type());
    }
    ASSERT_EQ(provider.Systems.size(), Core::listedSystems.size());
    for (std::size_t i = 0; i < provider.Systems.size(); ++i)
        EXPECT_EQ(&provider.Systems[i].GetSystemInstance()->GetInfo(), Core::listedSystems[i]);

    EXPECT_EQ(HealthComponentBluePrint().Type().Name, "HealthComponent");
    EXPECT_EQ(CountersHolderSystemBluePrint().Type().Name, "CountersHolderSystem");
}

}   // namespace
