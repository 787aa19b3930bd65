/*
 * Runs the audio engine on SDL's dummy driver, so that sources can be played and timed without
 * hardware. The fixture writes one playable and one broken file into a directory named after the
 * test; tests load them through Assets and check the outcome with SDL_mixer's own queries. Time
 * comes from Clock, moved on by hand, so the end of a sound doesn't hang on real time; only the
 * last test waits for the audio thread.
 */
#include "engine/audio/Audio.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/Scene.h"
#include "foundation/Clock.h"
#include "foundation/Files.h"
#include "foundation/Log.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <gtest/gtest.h>

#include <atomic>
#include <cstdlib>
#include <thread>

using namespace engine;
using foundation::Clock;

namespace {

// Half a second of silence. SDL_mixer goes by a file's content, not by its ending.
std::string HalfASecond() {
    // The length is passed because the header holds zero bytes; without it the string would end at
    // the first of them.
    const std::string header(
        "RIFF\x68\xAC\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x44\xAC\0\0\x88\x58\1\0\2\0\x10\0data\x44\xAC\0\0", 44);
    return header + std::string(44100, '\0');
}

class AudioTest : public testing::Test {
protected:
    AudioTest() {
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        Clock::Restart(0);
        std::filesystem::create_directories(root / "sound");
        foundation::WriteFile(root / "sound/Beep.ogg", HalfASecond());
        foundation::WriteFile(root / "sound/Broken.ogg", "no sound");
    }
    ~AudioTest() override { std::filesystem::remove_all(root); }

    const std::filesystem::path root =
        std::filesystem::temp_directory_path() /
        (std::string("audio-test-") + testing::UnitTest::GetInstance()->current_test_info()->name());
};

TEST_F(AudioTest, ASoundEndsWithTheFramesTimeAndFreesItsSource) {
    Audio audio;
    Assets assets(root);
    Scene scene;
    AudioSource& source = scene.Create("horn").Add<AudioSource>();
    source.Play();
    EXPECT_FALSE(source.IsPlaying()) << "without a clip";

    source.clip = &assets.Load<SoundClip>("Beep");
    source.Play();
    EXPECT_EQ(Mix_Playing(-1), 1);
    Clock::SetScale(0);   // sounds go on while the game stands still
    // After 0.4 s the sound of 0.5 s still runs; the next 0.2 s makes 0.6 s and takes it past its
    // end.
    Clock::NextFrame(0.4f);
    EXPECT_TRUE(source.IsPlaying());
    Clock::NextFrame(0.2f);
    EXPECT_FALSE(source.IsPlaying());

    source.isLooping = true;
    source.Play();
    Clock::NextFrame(100);
    EXPECT_TRUE(source.IsPlaying());
    source.Object().SetActive(false);
    EXPECT_FALSE(source.IsPlaying());
    EXPECT_EQ(Mix_Playing(-1), 0);
}

TEST_F(AudioTest, SourcesKeepTheirVolumesApart) {
    Audio audio;
    Scene scene;
    AudioSource& loud = scene.Create("loud").Add<AudioSource>();
    AudioSource& quiet = scene.Create("quiet").Add<AudioSource>();
    quiet.SetVolume(0.25f);
    EXPECT_EQ(Mix_Volume(0, -1), MIX_MAX_VOLUME);
    EXPECT_EQ(Mix_Volume(1, -1), MIX_MAX_VOLUME / 4);
    loud.Object().DestroyAtOnce();
    // Takes channel 0, which the destroyed source gave back, so the count stays at 2. The -1 in
    // these calls asks without changing anything.
    scene.Create("next").Add<AudioSource>();
    EXPECT_EQ(Mix_Volume(0, -1), MIX_MAX_VOLUME) << "the free channel serves again";
    EXPECT_EQ(Mix_AllocateChannels(-1), 2);
}

TEST_F(AudioTest, AFileThatIsNoSoundIsNamed) {
    Assets assets(root);
    try {
        assets.Load<SoundClip>("Broken");
        ADD_FAILURE();
    } catch (const foundation::DataError& error) {
        EXPECT_EQ(std::string(error.what()).find("sound/Broken.ogg can't be played"), 0u) << error.what();
    }
}

TEST_F(AudioTest, WithoutADeviceTheGameIsSilentAndGoesOn) {
    // Overrides the fixture's driver and must come before Audio is created, as must the capture
    // that is to see the warning.
    setenv("SDL_AUDIODRIVER", "none of them", 1);
    foundation::Log::Capture log;
    Audio audio;
    Assets assets(root);
    EXPECT_TRUE(log.Has(foundation::Log::Level::Warning, "silent"));
    EXPECT_FLOAT_EQ(assets.Load<SoundClip>("Beep").Length(), 0.5f);
}

TEST_F(AudioTest, ASoundServerThatHangsKeepsNobodyFromEnding) {
    static std::atomic<bool> isHanging = false, isReleased = false;
    {
        const SoundDevice device;
        Mix_SetPostMix(
            [](void*, Uint8*, int) {
                isHanging = true;
                isHanging.notify_all();
                isReleased.wait(false);
            },
            nullptr);
        isHanging.wait(false);
    }
    EXPECT_TRUE(SDL_WasInit(SDL_INIT_AUDIO)) << "it was closed in spite of that";
    // The device was destroyed while its callback still blocked. Only now can the audio thread go
    // on, and the loop below waits until SDL's audio is closed; without the release it would spin
    // for ever.
    isReleased = true;
    isReleased.notify_all();
    while (SDL_WasInit(SDL_INIT_AUDIO)) std::this_thread::yield();
}

}   // namespace
