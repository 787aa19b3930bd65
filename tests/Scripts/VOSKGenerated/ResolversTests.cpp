/*
 * Pins how components are packed as MessagePack records: the trip there and back for each type,
 * the members and their order, exact bytes, and the hooks that run around a copy. A record is an
 * array of the keyed members, and a union puts the type's tag in front of it. Exact bytes are
 * checked as well, because a round trip alone would still pass if packing and unpacking changed
 * together.
 */
#include "Scripts/VOSKGenerated/Resolvers.h"

#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Presentation/Animator/AnimatorStateComponent.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "Scripts/Components/Services/PlayTimeInfoComponent.h"
#include "Scripts/Components/Tower/TowerStateComponent.h"
#include "foundation/PackedFields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/serialization/ResolversMap.h"
#include "framework/engine-binding/components/TransformComponents.h"
#include "tests/Hex.h"
#include "tests/Scripts/VOSKGenerated/KnownTypes.h"
#include "tests/UnionTags.h"

#include <gmock/gmock.h>

using namespace Components;
using foundation::Bytes;

namespace {

class Resolvers : public testing::Test {
protected:
    EntityManager manager;
    const ResolversMap& map = EntityManager::ResolversMap();
    const FactsByType known = KnownTypes();
};

TEST_F(Resolvers, EveryComponentTypeComesBackWithTheSameRecord) {
    for (const ComponentMaskAndIndex* const type : listedComponents) {
        SCOPED_TRACE(type->Name);
        const ResolverDataContainer packed = map.GetComponentContainer(*Ref<BaseComponent>(type->Create()));
        const Ref<BaseComponent> unpacked = map.GetComponentFromContainer(packed);
        ASSERT_EQ(unpacked->GetTypeHashCode(), type->TypeHashCode);
        // Packed bytes stand in for a comparison of the components, which works for all types
        // alike.
        EXPECT_EQ(map.GetComponentContainer(*unpacked).Data, packed.Data);
        const ComponentRecord record(*type, *packed.Data);
        // A type with a union tag must come back as the same type, and one without a tag must be
        // refused.
        if (unionTags.contains(type->Name))
            EXPECT_EQ(&UnpackUnion(PackAsUnion(record)).Type(), type);
        else
            EXPECT_THROW(PackAsUnion(record), std::logic_error);
    }
}

// Packed data holds these layouts, so a key must never move.
TEST_F(Resolvers, RecordsHaveTheirFixedMembers) {
    std::map<std::string_view, std::string> layouts;
    // Joins member names in packing order. Key 0 gets no space before it, so Position and Rotation
    // become "Position Rotation". A type without packed members adds no entry, which is why
    // HealthComponent is not in the table below. Types outside the known list are left out, so a
    // new one needs no row.
    for (const ComponentMaskAndIndex* const type : listedComponents)
        for (const foundation::PackedMember* const member : foundation::PackedMembers(type->Fields()))
            if (known.contains(type->Name)) layouts[type->Name] += (member->key ? " " : "") + std::string(member->name);

    const std::map<std::string_view, std::string> fixed{
        {"ActorContainerID", "ID"},
        {"AnalyticsGlobalParametersComponent",
         "IsPlayerPayer LevelCount MaxStageCount InterstitialWatchedCount RewardedWatchedCount LevelTryCount "
         "SessionCount IsFirstStart"},
        {"AnimatorStateComponent", "State"},
        {"AppVersionComponent", "Version"},
        {"EnergyLevelComponent", "Value"},
        {"MaxCollectedGoldFromLocationComponent", "Value"},
        {"PlayerGoldComponent", "value"},
        {"PlayerGoldRewardUnlockTimeComponent", "value"},
        {"PlayerProgressComponent", "Value"},
        {"PlayerTutorialProgressComponent",
         "CurrentStep ShowTutorial IsGrenadeAbilityUsedFirstTime IsBoughtTowerBlockFirstTime IsUpgradedEnergyFirstTime "
         "IsBoughtSawWeaponFirstTime IsSawUltimateAbilityUsedFirstTime IsPlayerMovedBlockFirstTime"},
        {"PlayTimeInfoComponent", "playTime"},
        {"PredicatesComponent", "savePredicates"},
        {"QuestsHistoryComponent", "CompletedStages CompletedGroups CompletedQuests"},
        {"QuestsStateComponent", "ActiveStages ActiveGroups QuestIndeces"},
        {"RadiusComponent", "Radius"},
        {"SavePositionComponent", "Position Rotation"},
        {"SoundVolumeComponent", "IsSoundOn"},
        {"TestSerializationComponent",
         "privateField Array Collection privatePartialCheck partialCheck publicResolverCheck"},
        {"TowerStateComponent", "BlocksData"},
        {"TransformComponent", "PositionSave RotationSave"},
        {"TutorialInfoComponent", "IsFirstBattlePassed"},
        {"ViewReferenceComponent", "AssetReferenceGuid"},
    };
    EXPECT_EQ(layouts, fixed);
}

TEST_F(Resolvers, RecordsAreStandardMessagePack) {
    TowerStateComponent tower;
    tower.BlocksData[2] = {-1, 3, 300, {7, 1, 0}};
    // Reads as an array of one member, a map of one entry with key 2, and the block as an array of
    // four: FF is -1, 03 is 3, CD 01 2C is 300, and 93 opens the inner array of 7, 1 and 0.
    EXPECT_EQ(TowerStateComponentResolver().In(tower).Data(), Hex("91 81 02 94 FF 03 CD 01 2C 93 07 01 00"));

    PlayerGoldRewardUnlockTimeComponent unlock;
    unlock.SetValue({256'000});
    // D6 FF opens a MessagePack timestamp with 32-bit seconds: 256'000 milliseconds are 256
    // seconds, or 00 00 01 00.
    EXPECT_EQ(PlayerGoldRewardUnlockTimeComponentResolver().In(unlock).Data(), Hex("91 D6 FF 00 00 01 00"));

    PlayerGoldComponent gold;
    gold.SetValue(5);
    // The outer pair holds the tag, CD 01 2E or 302, and then the record with its one value.
    EXPECT_EQ(PackAsUnion(PlayerGoldComponentResolver().In(gold)), Hex("92 CD 01 2E 91 05"));
    // The tag is 314, and 90 is an empty array, as this record has no members.
    EXPECT_EQ(PackAsUnion(HealthComponentResolver()), Hex("92 CD 01 3A 90"));
}

// A packer that chose the shortest form would write 3 as an integer and change the bytes. The
// width and the sign of zero must survive too: CB stays a 64-bit float, and 80 00 00 00 stays -0.
TEST_F(Resolvers, AWholeFloatStaysAFloatInTheUnion) {
    // The float 3 as a radius and as a float 64, and a position of (3, -0, 0.5).
    for (const Bytes& bytes : {Hex("92 CC D8 91 CA 40 40 00 00"), Hex("92 CC D8 91 CB 40 08 00 00 00 00 00 00"),
                               Hex("92 CC F4 92 93 CA 40 40 00 00 CA 80 00 00 00 CA 3F 00 00 00 "
                                   "93 CA 00 00 00 00 CA 00 00 00 00 CA 00 00 00 00")})
        EXPECT_EQ(PackAsUnion(UnpackUnion(bytes)), bytes);
}

TEST_F(Resolvers, HooksRunAroundTheCopy) {
    TransformComponent from, to;
    from.Position = {1, 2, 3};
    // In fills the record from one component and Out writes it to another. The packed members are
    // PositionSave and RotationSave, so Position arrives only if the hooks carry it into them
    // before packing and back out afterwards.
    TransformComponentResolver().In(from).Out(to);
    EXPECT_EQ(to.Position, from.Position);
}

TEST_F(Resolvers, AnAnimatorsMirrorPacksInOrderAndMergesIntoAnother) {
    AnimatorStateComponent from, to;
    from.State.SetBool(9, true);
    from.State.SetBool(2, false);
    from.State.SetFloat(5, 2);
    from.State.AnimatorID = 7;
    const auto record = AnimatorStateComponentResolver().In(from);
    // The state is an array of four: the bools, an empty map, the floats and the animator's ID.
    // Entries keep the order in which they were set, so 9 comes before 2.
    EXPECT_EQ(record.Data(), Hex("91 94 82 09 91 C3 02 91 C2 80 81 05 91 CA 40 00 00 00 07"));

    to.State.SetBool(2, true);
    to.State.SetBool(3, true);
    // Values in the record win, so 2 turns false and 5 is added. Bool 3 is not in the record and
    // stays as it was.
    record.Out(to);
    EXPECT_EQ(to.State.TryGetBool(2), false);
    EXPECT_EQ(to.State.TryGetBool(3), true);
    EXPECT_EQ(to.State.TryGetFloat(5), 2);
}

TEST_F(Resolvers, OnlyUnpackingMarksTheAnalyticsCountersDirty) {
    AnalyticsGlobalParametersComponent counters;
    map.DeserializeJSONContainerToObject(&counters, R"({"levelCount":4})", counters.GetTypeHashCode());
    EXPECT_EQ(counters.LevelCount(), 4);
    EXPECT_FALSE(counters.IsDirty);
    // A new record holds default values, so unpacking it resets the count from 4 to 0 and sets the
    // flag that the JSON path left alone.
    AnalyticsGlobalParametersComponentResolver().Out(counters);
    EXPECT_EQ(counters.LevelCount(), 0);
    EXPECT_TRUE(counters.IsDirty);

    PlayTimeInfoComponent playTime;
    // The record is built straight from bytes, where CA 40 00 00 00 is the float 2. Unpacking
    // leaves this component clean, so the flag is not set for all types.
    PlayTimeInfoComponentResolver(Hex("91 CA 40 00 00 00")).Out(playTime);
    EXPECT_EQ(playTime.PlayTime(), 2);
    EXPECT_FALSE(playTime.IsDirty);
}

TEST_F(Resolvers, TwelveKnownComponentTypesHaveAJsonRecord) {
    int count = 0;
    // An empty string means that the type has no JSON record. Counting only known types keeps the
    // total fixed when a type is added.
    for (const ComponentMaskAndIndex* const type : listedComponents)
        count += known.contains(type->Name) && !map.GetJSONResolver(*Ref<BaseComponent>(type->Create())).empty();
    EXPECT_EQ(count, 12);
    HealthComponent health;
    // The record is stored as a string inside the outer JSON. Health has a JSON record, but one
    // with nothing in it.
    EXPECT_EQ(map.GetJSONResolverContainer(health), R"({"TypeIndex":-581906706,"JSON":"{}"})");
}

}   // namespace
