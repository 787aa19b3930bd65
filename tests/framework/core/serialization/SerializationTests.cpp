/*
 * Compares the packed and saved forms of components and resolvers with exact bytes and texts, and
 * checks what comes back when they are read. A resolver takes a value over with In, is packed in
 * its place, and hands the value back with Out. Input that cannot be resolved is mostly reported
 * in the log, which the tests capture before the call in question.
 */
#include "foundation/Log.h"
#include "foundation/SavedFields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/serialization/JSONSamples.h"
#include "framework/core/serialization/ResolversMap.h"
#include "framework/core/serialization/SerializedVectors.h"
#include "framework/core/serialization/VOSKComponentToFastComponent.h"
#include "framework/core/serialization/ValueResolvers.h"
#include "tests/Hex.h"

#include <gmock/gmock.h>

using namespace Components;
using foundation::Bytes;
using foundation::Pack;
using foundation::Unpack;
using testing::HasSubstr;

namespace {

// The guid is packed as text, so its letters are appended as characters between the two runs given
// in hex.
Bytes AroundEmptyGuid(const std::string& before, const std::string& after) {
    Bytes bytes = Hex(before + " D9 24");
    for (const char letter : std::string_view("00000000-0000-0000-0000-000000000000")) bytes.push_back(letter);
    for (const auto byte : Hex(after)) bytes.push_back(byte);
    return bytes;
}

TEST(PackedRecords, HaveTheirFixedBytes) {
    EXPECT_EQ(Pack(ResolverDataContainer()), AroundEmptyGuid("95 00 00 C0", "C2"));
    EXPECT_EQ(Pack(ResolverDataContainer{.Type = 1, .Data = Hex("90")}), AroundEmptyGuid("95 01 00 C4 01 90", "C2"));
    EXPECT_EQ(Pack(EntityResolver()), AroundEmptyGuid("93 C0 C0", ""));
    // An empty list of systems is not the same as no list: it packs as 90, the missing one above
    // as C0.
    EXPECT_EQ(Pack(EntityResolver{.Systems{std::in_place}}), AroundEmptyGuid("93 90 C0", ""));
    EXPECT_EQ(Pack(QuaternionSerialize{.W = 1}), Hex("94 CA 3F 80 00 00 CA 00 00 00 00 CA 00 00 00 00 CA 00 00 00 00"));
}

TEST(ValueResolvers, AFilterKeepsAllSevenMasksAndTheShortFormIsRead) {
    const Filter full{{1, 2, 3, 4, 5, 6, 7}, 7};
    Filter copy;
    Unpack<FilterMaskResolver>(Pack(FilterMaskResolver().In(full))).Out(copy);
    EXPECT_THAT(copy.Types(), testing::ElementsAreArray(full.Masks));
    // The copy still holds seven masks from the step before. Six remain, so Out replaces what was
    // there and does not add to it.
    Unpack<FilterMaskResolver>(Hex("97 07 91 01 91 02 91 03 91 04 91 05 91 06")).Out(copy);
    EXPECT_THAT(copy.Types(), testing::ElementsAre(1, 2, 3, 4, 5, 6));
}

TEST(ValueResolvers, AMaskTakesItsIndexFromTheRegistry) {
    const VOSKMask known = TypesMap::GetComponentInfo<NameComponent>().ComponentsMask();
    VOSKMask mask;
    // The mask is looked up by its type hash, so the 999 passed in beside it makes no difference.
    VOSKMaskResolver().In(VOSKMask{999, known.TypeHashCode}).Out(mask);
    const foundation::Log::Capture log;
    // An unknown hash is logged without an error being thrown, and the mask keeps what it had.
    VOSKMaskResolver{12345}.Out(mask);
    EXPECT_EQ(mask, known);
    EXPECT_THAT(log.entries.back().text, HasSubstr("vosk mask resolver contains wrong mask 12345"));
}

TEST(SerializedVectors, CompareAndHashByTheirOwnRules) {
    const float nan = std::numeric_limits<float>::quiet_NaN();
    // Three-part vectors are equal within a tolerance, so 0.00005 apart still counts as equal and
    // 0.0002 does not. A NaN is unequal even to itself there, while the two-part vectors below
    // treat it as equal.
    EXPECT_EQ(Vector3Serialize(1, 2, 3), Vector3Serialize(1.00005f, 2, 3));
    EXPECT_NE(Vector3Serialize(1, 2, 3), Vector3Serialize(1.0002f, 2, 3));
    EXPECT_NE(Vector3Serialize(nan, 2, 3), Vector3Serialize(nan, 2, 3));
    EXPECT_EQ(Vector2Serialize(nan, 1), Vector2Serialize(nan, 1));
    EXPECT_EQ(Vector2Serialize(-0.0f, 1).GetHashCode(), 0x3f800000 - 393098621);
    // The second number of the flat vector becomes Z and Y is filled with 0.
    EXPECT_EQ(Vector3Serialize(Vector2Serialize(2, 5.5f)).ToString(), "(2, 0, 5.5)");
}

TEST(SerializedVectors, AreSavedWithTheirNumbers) {
    using Codec = foundation::SaveCodec<Vector3Serialize>;
    EXPECT_EQ(Codec::Write({1, 2, 3.5f}).dump(), R"({"X":1.0,"Y":2.0,"Z":3.5})");
    Vector3Serialize read;
    Codec::Read(Codec::Write({1, 2, 3.5f}), read, foundation::Where("place"));
    EXPECT_EQ(read, Vector3Serialize(1, 2, 3.5f));
}

TEST(JSONResolvers, ConvertByTheConcreteTypeAndRefuseAnother) {
    const EntityManager manager;
    const ResolversMap& map = EntityManager::ResolversMap();
    const JSONContainer container{879297330, R"({"T1":1,"T2":2})"};
    // The caller names only a base type; the type number in the container decides what is made.
    // Writing the object back gives the same text, so that number survives the round trip.
    const auto made = map.GetDeserializedOBjectFromJSONContainer<foundation::Counted>(container);
    EXPECT_EQ(map.GetJSONResolverContainer(*made), container.Text());

    const foundation::Log::Capture log;
    NameComponent name;
    EXPECT_EQ(map.GetJSONResolver(name), "");
    // The type number is unknown, so the call ends without an error or a log entry, even though
    // the text is no JSON.
    map.DeserializeJSONContainerToObject(&name, "no JSON", 12345);
    EXPECT_THAT(log.entries, testing::IsEmpty());
    // Here the type is known but is no BaseComponent, which is logged and not thrown.
    map.DeserializeJSONContainerToObject<BaseComponent>(&name, container);
    EXPECT_THAT(log.entries.back().text, HasSubstr("we cant cast CheckThrowResolver to BaseComponent"));

    JSONTestSerialize sample;
    sample.CheckThrowResolver.T2 = 5;
    // The map refuses this sample, while its field table below writes it without trouble, with T2
    // under the name TT2.
    EXPECT_THROW(map.GetJSONResolver(sample), std::logic_error);
    EXPECT_EQ(foundation::WriteSavedFields(&sample, JSONTestSerialize::Fields()).dump(),
              R"({"Data":0,"Check":"","PartialData":0,"CheckThrowResolver":{"TT1":0,"TT2":5},"Data2":0,"Common":"",)"
              R"("CheckData":{"Data":0}})");
}

struct FastVersion : IFastComponent {
    // The empty braces initialise the base, and Version fills the only member.
    FastVersion In(const AppVersionComponent& component) { return *this = {{}, component.Version}; }
    void Out(AppVersionComponent& component) const { component.Version = version; }
    int version = 0;
};

TEST(ComponentToResolver, AddsTheRecordOfItsOwnTypeOnly) {
    const EntityManager manager;
    const FastEntity entity = FastEntity::Get();
    const ComponentToResolver<AppVersionComponent, FastVersion> converter;
    NameComponent name;
    // The converter accepts any component but acts only on its own type, so the entity stays
    // without the record.
    converter.AddComponentToFastEntity(name, entity);
    EXPECT_EQ(entity.TryGetComponent<FastVersion>(), nullptr);
    AppVersionComponent version;
    converter.AddComponentToFastEntity(version, entity);
    // A FastVersion starts at 0, so the 101 can only have come from the default
    // AppVersionComponent through In.
    EXPECT_EQ(entity.GetComponent<FastVersion>().version, 101);
}

}   // namespace
