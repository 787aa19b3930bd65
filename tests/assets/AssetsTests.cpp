// All that designers have written, read as the game reads it.
#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "framework/engine-binding/EntityContainer.h"

#include <gtest/gtest.h>

#include <set>

using namespace VOSKFramework::Runhost;
using engine::Assets;

namespace {

class AssetsTest : public testing::Test {
protected:
    engine::Engine engine{{.assets = SOURCE_FOLDER "/assets", .frameTime = 1.0f / 60, .seed = 7}};
    Assets& assets = Assets::Current();
};

TEST_F(AssetsTest, AreAllReadable) {
    for (const std::string& folder : assets.Folders())
        for (const std::string& name : assets.Names(folder))
            EXPECT_NO_THROW(assets.Load(folder, name)) << folder << "/" << name;
}

}  // namespace
