// Containers whose values would crash or spoil a battle later are refused when they load.
#include "foundation/Fields.h"
#include "tests/game/systems/GameTest.h"

#include <gmock/gmock.h>

namespace {

using DamagedContainersTest = GameTest;

// Each row becomes a container with one component, and loading it must throw a DataError whose
// text holds the file path, the component type and the field, so a designer can find the mistake.
TEST_F(DamagedContainersTest, AMissingReferenceOrANumberOutOfRangeIsNamedWithFileAndField) {
    using foundation::Json, testing::HasSubstr;
    // A reference is refused whether it is absent, null or empty, since all three leave nothing to
    // load. TrackIndex is tried at -1 and at 9999 because it has a bound on both sides.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"ProjectileHolderComponent", "{}", "Projectile"},
        {"ProjectileHolderComponent", R"({"Projectile": null})", "Projectile"},
        {"ProjectileHolderComponent", R"({"Projectile": ""})", "Projectile"},
        {"ViewReferenceComponent", "{}", "ViewReference"},
        {"HealthComponent", R"({"baseValue": -1})", "baseValue"},
        {"GoldCostComponent", R"({"value": -1})", "value"},
        {"EnergyCostComponent", R"({"value": -1})", "value"},
        {"SpineAnimationMapComponent", R"({"AnimationReferenceContainers": [{"TrackIndex": -1}]})", "TrackIndex"},
        {"SpineAnimationMapComponent", R"({"AnimationReferenceContainers": [{"TrackIndex": 9999}]})", "TrackIndex"}};
    for (const auto& [type, values, field] : cases) {
        const Json component = {{"type", type}, {"values", Json::parse(values)}};
        // All rows share one file name, so the write must come before Begin and Load in every
        // pass.
        Write("containers/Bad", Json{{"components", {component}}}.dump());
        Begin();
        EXPECT_THAT([&] { Load<VOSKFramework::Runhost::EntityContainer>("Bad"); },
                    testing::ThrowsMessage<foundation::DataError>(
                        testing::AllOf(HasSubstr("containers/Bad.json"), HasSubstr(type), HasSubstr(field))))
            << type << values;
    }
}

}   // namespace
