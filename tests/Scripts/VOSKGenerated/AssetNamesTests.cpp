/*
 * Pins the hashes of a few names, compares the size of each lookup map with the length of the list
 * behind it, and checks what an unknown id is called.
 */
#include "Scripts/VOSKGenerated/AssetNameMaps.h"
#include "Scripts/VOSKGenerated/AssetNames.h"

#include <gtest/gtest.h>

TEST(AssetNames, KeepTheHashesThatSavesHold) {
    EXPECT_EQ(IdentifierToStringMap::IntToString.at(307295839), "Death");
    EXPECT_EQ(Identifiers::PrivacyPolicyState, 527276186);
    EXPECT_EQ(AbilitiesMap::AbilitiesToIdentifiersMap.at("GrenadeAbility"), 2131288433);
    EXPECT_EQ(EntityContainersMap::EntityContainersIDtoString.at(2131288433), "GrenadeAbility");
    EXPECT_EQ(StrategiesMap::StrategiesIDtoString.at(-984990070), "CommonEnemyStrategy");
}

// A map would silently drop one of two names that share a hash.
TEST(AssetNames, HaveDistinctHashes) {
    std::size_t identifiers = 0, containers = 0, strategies = 0;
// The included list calls one of these macros for each entry. Defined as counters, they give the
// number of entries before a map could merge any.
#define IDENTIFIER(name) ++identifiers;
#define CONTAINER(name) ++containers;
#define STRATEGY(name) ++strategies;
#include "Scripts/VOSKGenerated/AssetNames.inc"
    EXPECT_EQ(IdentifierToStringMap::IntToString.size(), identifiers);
    EXPECT_EQ(EntityContainersMap::EntityContainersIDtoString.size(), containers);
    EXPECT_EQ(StrategiesMap::StrategiesIDtoString.size(), strategies);
}

TEST(AssetNames, FallBackToTheNumberForAnUnknownId) {
    EXPECT_EQ(IdentifierToStringMap::NameOrNumber(Identifiers::Saw), "Saw");
    // No name is listed under 0, so the number comes back as text.
    EXPECT_EQ(IdentifierToStringMap::NameOrNumber(0), "0");
}
