// A street made of data: crates fall, a satyr walks on the spot, and a window asks for more.
#include "engine/Engine.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/input/Input.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

using namespace engine;

namespace {

class DemoTest : public testing::Test {
protected:
    DemoTest() {
        // The folder's name does not vary by test, so what an interrupted run left behind must go
        // before copying and linking.
        std::filesystem::remove_all(folder);
        // The demo's own data beside the game's pictures.
        std::filesystem::copy(SOURCE_FOLDER "/tests/engine/demo", folder, std::filesystem::copy_options::recursive);
        // Links spare a copy of the game's pictures. Removing the folder later removes the links
        // and not what they point to.
        for (const char* shared : {"art", "skeletons"})
            std::filesystem::create_directory_symlink(std::filesystem::path(SOURCE_FOLDER "/assets") / shared,
                                                      folder / shared);
    }
    ~DemoTest() override { std::filesystem::remove_all(folder); }

    const std::filesystem::path folder = testing::TempDir() + "engine-demo";
};

TEST_F(DemoTest, ASceneFromDataRunsPhysicsAnimationAndUi) {
    Engine engine({.assets = folder, .size = {540, 960}, .frameTime = 1.0f / 60, .seed = 7});
    Scene& scene = Scene::Current();
    // Loading goes on over several frames, so frames must run until the progress reaches 1 before
    // the scene's objects can be found.
    engine.LoadScene(0);
    while (engine.LoadProgress() < 1) engine.RunFrames(1);
    scene.FindFirst<SkeletonAnimation>()->Play(0, "Walk", true);

    Button& button = *scene.FindFirst<Button>();
    const auto addCrate = button.clicked.Subscribe(
        [] { Scene::Current().Instantiate(Assets::Current().Load<Prefab>("Crate"), {-2.1f, 4, 0}); });
    // A second and a half for the crates to settle before the button is touched.
    engine.RunFrames(90);
    const glm::vec2 touch = button.GetTransform().Position();
    // Frames run between Down and Up, so that the button sees the touch begin and end in different
    // frames, as with a real finger.
    Input::Current().Down(1, touch);
    engine.RunFrames(5);
    Input::Current().Up(1, touch);
    // Two seconds for the new crate to fall onto the others.
    engine.RunFrames(120);

    std::vector<float> heights;
    for (const auto& object : scene.Objects())
        if (object->Get<RigidBody>()) heights.push_back(object->GetTransform().Position().y);
    // The crate from the click is among the three. The check ends the test on another count, since
    // the heights below would then mean nothing.
    ASSERT_EQ(heights.size(), 3u);
    // The expected heights are -2.5, -1.4 and -0.3, so the bodies must also come in order from
    // bottom to top.
    for (std::size_t i = 0; i < heights.size(); ++i)   // one on the other, on the ground
        EXPECT_NEAR(heights[i], -2.5f + 1.1f * static_cast<float>(i), 0.1f);

    const auto picture = folder / "picture.png";
    engine.SavePicture(picture);
    // A picture of plain colour compresses to far less, so this size shows that something was
    // drawn.
    EXPECT_GT(std::filesystem::file_size(picture), 10'000u);
    // The folder goes with the test, so whoever wants to look at the picture names a place for a
    // copy.
    if (const char* kept = std::getenv("KEEP_PICTURES"))
        std::filesystem::copy_file(picture, std::filesystem::path(kept) / "engine-demo.png",
                                   std::filesystem::copy_options::overwrite_existing);
}

}   // namespace
