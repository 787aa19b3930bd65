/*
 * Checks that one table of members is enough to read an object from JSON, write it back and copy
 * it, and that a class can be made and filled through its registry record alone. Tower gathers the
 * harder member kinds: fields of a second base, a list of structs, a vector, an enum and an
 * optional. The error cases compare whole messages, so the wording and the path are under test
 * too.
 */
#include "foundation/Fields.h"
#include "foundation/Registry.h"

#include <gtest/gtest.h>

using namespace foundation;

namespace {

enum class Ease { Linear, OutQuad };

struct Level {
    int number = 0;
    // One byte wide and unsigned, so that the error cases can show a range narrower than that of
    // int: -1 is refused instead of wrapping to 255.
    std::uint8_t stars = 0;
    static FieldTable Fields() { return foundation::TableOf<&Level::number, &Level::stars>(); }
};

class Named {
public:
    static FieldTable Fields() { return foundation::TableOf<&Named::name>(); }
    std::string name;
};

class Tower : public Level, public Named {   // a base that does not stand at the object's start
public:
    // Named's members come in through BaseFields. Level, the first base, is not listed, so its
    // number and stars are not fields of a Tower.
    static FieldTable Fields() {
        return foundation::TableOf<foundation::BaseFields<Tower, Named>, &Tower::levels, &Tower::place, &Tower::ease,
                                   &Tower::bonus>();
    }
    std::vector<Level> levels;
    glm::vec2 place{};
    Ease ease = Ease::Linear;
    // Left out of the written JSON while empty: the round trip below has no bonus on either side.
    // A null in the data is an error, not a way to say empty.
    std::optional<float> bonus;
};

}   // namespace

// The unnamed namespace is closed for this, since a specialization must stand in a namespace that
// encloses its template. The order of the names is also their order in the error message.
template <> struct foundation::EnumNames<Ease> {
    static constexpr std::pair<std::string_view, Ease> names[] = {{"Linear", Ease::Linear}, {"OutQuad", Ease::OutQuad}};
};

namespace {

TEST(Fields, ReadWriteAndCopyFollowOneTable) {
    // 1.5 and 2.0 are exact in a float, so the JSON written back can equal this one.
    const Json json = Json::parse(
        R"({"name": "Old Rust", "levels": [{"number": 1, "stars": 3}], "place": [1.5, 2.0], "ease": "OutQuad"})");
    Tower tower;
    ReadFields(json, &tower, Tower::Fields(), Where("Tower.json"));
    EXPECT_EQ(WriteFields(&tower, Tower::Fields()), json);

    // Starts from default values, so equal JSON shows that the copy took over what the table
    // lists.
    Tower copy;
    CopyFields(&tower, &copy, Tower::Fields());
    EXPECT_EQ(WriteFields(&copy, Tower::Fields()), json);
}

TEST(Fields, AWrongValueIsAnErrorThatNamesItsPath) {
    // In the levels case with 1.5 the empty first object is accepted, as a field may be absent,
    // and the path points to index 1. 3000000000 is above the int limit of 2147483647;
    // 18446744073709551615 would turn into -1 if it were cast to a signed 64-bit number before the
    // check.
    static constexpr std::pair<const char*, const char*> cases[] = {
        {R"({"nam": "x"})", "Tower.json: Tower has no field \"nam\""},
        {R"({"name": null})", "Tower.json: Tower.name must be a text"},
        {R"({"levels": [{}, {"number": 1.5}]})", "Tower.json: Tower.levels[1].number must be a whole number"},
        {R"({"levels": [{"number": 3000000000}]})", "Tower.json: Tower.levels[0].number is out of range"},
        {R"({"levels": [{"number": 18446744073709551615}]})", "Tower.json: Tower.levels[0].number is out of range"},
        {R"({"levels": [{"stars": -1}]})", "Tower.json: Tower.levels[0].stars is out of range"},
        {R"({"place": [1]})", "Tower.json: Tower.place must be a list of 2 numbers"},
        {R"({"ease": "Quad"})", "Tower.json: Tower.ease must be one of Linear, OutQuad, not \"Quad\""},
        {R"({"bonus": null})", "Tower.json: Tower.bonus must be a number"},
        {R"([])", "Tower.json: Tower must be an object"},
    };
    const Where file("Tower.json");
    for (const auto& [text, expected] : cases) {
        Tower tower;
        try {
            ReadFields(Json::parse(text), &tower, Tower::Fields(), Where(file, "Tower"));
            ADD_FAILURE() << text;
        } catch (const DataError& error) {
            EXPECT_STREQ(error.what(), expected);
        }
    }
}

class Part {
public:
    virtual ~Part() = default;
    virtual const TypeRecord& GetTypeRecord() const = 0;
};

// Nothing in the program makes or names this class: its declaration alone must register it.
class UnusedWheel final : public Listed<UnusedWheel, Part> {
public:
    float radius = 1;
    static FieldTable Fields() { return foundation::TableOf<&UnusedWheel::radius>(); }
};

TEST(Registry, KnowsAClassByItsDeclarationAlone) {
    const TypeRecord* record = Registry<Part>::Find("UnusedWheel");
    ASSERT_TRUE(record);
    // The caller owns what create returns; Part's virtual destructor lets the pointer delete the
    // whole object.
    const std::unique_ptr<Part> part(static_cast<Part*>(record->create()));
    EXPECT_EQ(&part->GetTypeRecord(), record);
    // whole turns the Part pointer into the pointer that the field table works on, as the two
    // addresses need not be equal.
    ReadFields(Json::parse(R"({"radius": 3})"), record->whole(part.get()), record->fields(), Where("test"));
    EXPECT_EQ(WriteFields(record->whole(part.get()), record->fields())["radius"], 3);
}

}   // namespace
