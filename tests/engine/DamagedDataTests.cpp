// Values that would crash or hang the engine later are refused when their file loads.
#include "engine/assets/Assets.h"
#include "foundation/Fields.h"
#include "foundation/Files.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
using testing::AllOf;
using testing::HasSubstr;
using testing::StartsWith;

namespace {

// Writes small asset files to a folder of the test's own, loads them and compares the error's
// text, which must lead a designer to the file and field.
class DamagedDataTest : public testing::Test {
protected:
    ~DamagedDataTest() override { std::filesystem::remove_all(root); }

    void Write(const std::filesystem::path& file, std::string_view text) {
        std::filesystem::create_directories(root / file.parent_path());
        foundation::WriteFile(root / file, text);
    }
    // Gives "none" if the file loads. Another exception than DataError is not caught here and
    // fails the test. The path is split into folder and name, so "prefabs/Wrong.json" loads
    // "Wrong" from "prefabs".
    std::string ErrorOf(const std::filesystem::path& file, std::string_view text) {
        Write(file, text);
        try {
            // New Assets for each call, so that a file which earlier cases wrote under the same
            // name is read afresh.
            Assets(root).Load(file.parent_path().string(), file.stem().string());
            return "none";
        } catch (const foundation::DataError& error) {
            return error.what();
        }
    }

    const std::filesystem::path root =
        std::filesystem::temp_directory_path() /
        (std::string("damaged-data-test-") + testing::UnitTest::GetInstance()->current_test_info()->name());
};

TEST_F(DamagedDataTest, ANumberOutOfRangeIsNamedWithFileAndField) {
    // The values are doubles so that they reach the JSON unchanged: 1e39 is a valid double but
    // lies beyond the largest float, about 3.4e38.
    const std::tuple<std::string, std::string, double> cases[] = {
        {"ParticleRenderer", "rate", 1e30}, {"ParticleRenderer", "rate", -1},   {"BoxCollider", "friction", -1},
        {"RigidBody", "mass", 0},           {"CircleCollider", "radius", 1e39}, {"Camera", "halfHeight", 0},
        {"Text", "fontSize", 1e6}};
    for (const auto& [type, field, value] : cases) {
        const foundation::Json behaviour = {{"type", type}, {"values", {{field, value}}}};
        // The inner braces make a list of one behaviour, hence the index 0 in the message. The
        // space after the field's name keeps a longer name with the same beginning from matching.
        EXPECT_THAT(ErrorOf("prefabs/Wrong.json", foundation::Json{{"behaviours", {behaviour}}}.dump()),
                    StartsWith("prefabs/Wrong.json: behaviours[0]." + type + "." + field + " "));
    }
}

TEST_F(DamagedDataTest, AnUnknownSkinIsFoundInAVariantToo) {
    Write("skeletons/gun.json", R"({"skins": {"2": {}}})");
    Write("prefabs/Gun.json",
          R"({"behaviours": [{"type": "SkeletonAnimation", "values": {"skeleton": "gun", "skin": "2"}}]})");
    // The unchanged variant shows that the skin is accepted when it is inherited. The next one
    // gives only a skin and takes its skeleton from Gun, so the check has to see the values of
    // both together.
    EXPECT_EQ(ErrorOf("prefabs/Same.json", R"({"prefab": "Gun"})"), "none");
    EXPECT_EQ(ErrorOf("prefabs/Wrong.json",
                      R"({"prefab": "Gun", "behaviours": [{"type": "SkeletonAnimation", "values": {"skin": "3"}}]})"),
              "prefabs/Wrong.json: behaviours[0].SkeletonAnimation.skin names \"3\", which is no skin of its skeleton");
}

TEST_F(DamagedDataTest, AMalformedFileIsNamed) {
    // The two lengths fail at different stages: 1e-30 can be parsed and is refused by the check of
    // the field, whereas 1e999 is beyond a double and already stops the parser.
    const std::tuple<std::string, const char*, const char*> cases[] = {
        {"art/wrong.svg", R"(<svg viewBox="0 0 9 9"><rect wid)", "is cut off"},
        {"art/wrong.svg", R"(<svg viewBox="0 0 nan 9"></svg>)", "needs a size"},
        {"art/wrong.svg", R"(<svg viewBox="0 0 9 1e9"></svg>)", "viewBox"},
        {"art/wrong.svg", R"(<svg viewBox="0 0 9 9"><!-- pivot 4,5 --></svg>)", "\"pivot\""},
        {"art/wrong.svg", R"(<svg viewBox="0 0 9 9"><!-- pivot 4 inf --></svg>)", "\"pivot\""},
        {"art/wrong.svg", R"(<svg viewBox="0 0 9 9"><!-- frame 0 0 0 9 --></svg>)", "frame"},
        {"skeletons/wrong.json", R"({"animations": {"Go": {"length": 1e-30}}})", "animations.Go.length"},
        {"skeletons/wrong.json", R"({"animations": {"Go": {"length": 1e999}}})", "is no JSON"},
        {"animators/wrong.json", R"({"layers": [{"Run": {"exits": [{"to": "Fly"}]}}]})", "layers[0].Run leads to"}};
    for (const auto& [file, text, error] : cases)
        EXPECT_THAT(ErrorOf(file, text), AllOf(StartsWith(file), HasSubstr(error))) << text;
    // The counterpart to the cases above: a comment that merely contains the word "frame" is no
    // frame marker, and the picture loads.
    EXPECT_EQ(ErrorOf("art/fine.svg", R"(<svg viewBox="0 0 9 9"><!-- frame and cross bar --></svg>)"), "none");
}

}   // namespace
